namespace DefaultUtils;

/// A splitter that stands inside other data.
public class SerializableSplitter : Splitter;
