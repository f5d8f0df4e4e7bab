/*
 * Fixes the value type to int, which gives the generic values splitter a plain, closed type.
 */
namespace DefaultUtils;

public sealed class IntSerializableRandomizer : SerializableValuesSplitter<int>;
