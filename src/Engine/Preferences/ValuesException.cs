namespace Engine.Preferences;

public enum ValuesFault
{
    /// Another running game uses the file.
    InUse,

    /// The file holds something else, or is not a plain file.
    Foreign,

    /// The file exists, but may not be read.
    Closed,
}

/// A file of values that cannot be used. It is left unchanged.
public sealed class ValuesException(ValuesFault fault, string file, string message, Exception? cause = null) : IOException(message, cause)
{
    public ValuesFault Fault => fault;
    public string File => file;
}
