/*
 * Walks once through a text and emits a syllable at each vowel that doesn't follow another vowel.
 * Consonants emit nothing: the last one before a vowel decides how that syllable starts. Blanks,
 * digits and punctuation end the word, and a punctuation mark is written back into the last
 * syllable.
 */
using System.Globalization;
using System.Text;

namespace Art.Sounds;

public enum Start
{
    Open,
    Burst,
    Hiss,
    Hum,
    Roll,
}

/// The parts of a written syllable: how it begins, its vowel, and the mark after it.
public readonly record struct Syllable(Start Start, char Vowel, bool IsFirst, bool IsShouted, char Mark)
{
    private const string Vowels = "aeiouyаеёиоуыэюяй";
    /// <summary>
    /// Matched to Vowels by position, so both must stay equally long: 'y' at index 5 is spoken as
    /// 'i'.
    /// </summary>
    private const string Sounds = "aeiouiaeoiouieuai";
    private const string Bursts = "pbtdkgqcпбтдкг";
    private const string Hisses = "szfvxhjсзфвхшщжчц";
    private const string Hums = "mnмн";

    /// Splits a text into syllables. Works for all languages of the game.
    public static List<Syllable> Read(string text)
    {
        var syllables = new List<Syllable>();
        var start = Start.Open;
        var isFirst = true;
        var afterVowel = false;
        foreach (var written in text.Normalize(NormalizationForm.FormD))
        {
            // FormD splits 'é' into 'e' and an accent; skipping the accent leaves the vowel and
            // the word intact.
            if (CharUnicodeInfo.GetUnicodeCategory(written) == UnicodeCategory.NonSpacingMark)
            {
                continue;
            }

            var letter = char.ToLowerInvariant(written);
            if (Vowels.IndexOf(letter) is var vowel and >= 0)
            {
                if (!afterVowel)
                {
                    // A capital counts as shouting only after the word's first vowel, so "Anna" is
                    // not shouted.
                    syllables.Add(new Syllable(start, Sounds[vowel], isFirst, char.IsUpper(written) && !isFirst, ' '));
                }

                start = Start.Open;
                isFirst = false;
                afterVowel = true;
                continue;
            }

            afterVowel = false;
            if (char.IsLetter(letter))
            {
                start = Beginning(letter);
                continue;
            }

            start = Start.Open;
            isFirst = true;
            if (".,!?…:;".Contains(letter) && syllables.Count > 0)
            {
                syllables[^1] = syllables[^1] with { Mark = letter };
            }
        }

        return syllables;
    }

    /// <summary>
    /// A letter in none of the lists rolls, such as 'l', 'r' or 'w'.
    /// </summary>
    private static Start Beginning(char letter) =>
        Bursts.Contains(letter) ? Start.Burst
        : Hisses.Contains(letter) ? Start.Hiss
        : Hums.Contains(letter) ? Start.Hum
        : Start.Roll;
}
