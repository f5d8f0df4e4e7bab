/*
 * Gives four resonances, lowest first, for five lower-case vowels; any other character throws, so
 * Syllable first maps its letters to these five.
 */
namespace Art.Sounds;

/// The resonances of an adult's throat, in hertz.
public static class Vowels
{
    public static float[] Shape(char vowel) =>
        vowel switch
        {
            'a' => [760, 1250, 2550, 3500],
            'e' => [480, 1900, 2600, 3600],
            'i' => [300, 2250, 3000, 3700],
            'o' => [460, 860, 2500, 3400],
            'u' => [320, 780, 2350, 3400],
            _ => throw new FormatException($"knows no vowel '{vowel}'."),
        };
}
