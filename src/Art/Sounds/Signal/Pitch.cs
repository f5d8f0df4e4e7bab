namespace Art.Sounds;

public static class Pitch
{
    public const float A4 = 440;
    private const int A4Key = 69;
    private static readonly Dictionary<char, int> Steps = new()
    {
        ['C'] = 0,
        ['D'] = 2,
        ['E'] = 4,
        ['F'] = 5,
        ['G'] = 7,
        ['A'] = 9,
        ['B'] = 11,
    };
    private static readonly string[] Names = ["C", "C#", "D", "Eb", "E", "F", "F#", "G", "Ab", "A", "Bb", "B"];

    /// The frequency of a key. Keys are counted in semitones; the tuning A is 69.
    public static float OfKey(float key) => A4 * MathF.Pow(2, (key - A4Key) / 12);

    /// The frequency of a note such as `F#4` or `Bb3`.
    public static float Named(string name) => OfKey(Key(name));

    public static int Key(string name)
    {
        var bend = name[1] switch
        {
            '#' => 1,
            'b' => -1,
            _ => 0,
        };
        return Steps[name[0]] + bend + 12 * (int.Parse(name[(bend == 0 ? 1 : 2)..]) + 1);
    }

    public static string Name(int key) => Names[key % 12] + (key / 12 - 1);
}
