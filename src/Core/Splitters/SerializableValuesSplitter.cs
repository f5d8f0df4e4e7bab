namespace DefaultUtils;

/// A values splitter that stands inside other data.
public class SerializableValuesSplitter<T> : ValuesSplitter<T>;
