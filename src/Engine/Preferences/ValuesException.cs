namespace Engine.Preferences;

public enum ValuesFault
{
    /// Another game has the file.
    InUse,

    /// The file holds something else, or is no plain file.
    Foreign,

    /// The file is there, but nobody may read it.
    Closed,
}

/// A file of values that cannot be taken. It is left as it is.
public sealed class ValuesException(ValuesFault fault, string file, string message, Exception? cause = null) : IOException(message, cause)
{
    public ValuesFault Fault => fault;
    public string File => file;
}
