namespace Art.Sounds;

/// One note. Start and length count in samples, keys in half steps. `Force` is 0 to 1.
public readonly record struct Note(int Start, int Length, int Key, float Force);

/// What one part plays in the whole piece.
public sealed record Line(string Name, PartRecipe Part, List<Note> Notes);
