namespace Art.Sounds;

/// One note. Start and length are in samples, keys in semitones. `Force` is 0 to 1.
public readonly record struct Note(int Start, int Length, int Key, float Force);

/// The notes of one part in the whole piece.
public sealed record Line(string Name, PartRecipe Part, List<Note> Notes);
