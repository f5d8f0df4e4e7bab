namespace DefaultUtils;

/// A values splitter that can be part of other data.
public class SerializableValuesSplitter<T> : ValuesSplitter<T>;
