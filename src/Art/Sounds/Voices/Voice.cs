/*
 * Turns a text into a finished tape. Speak reads the syllables, and Add writes each as a row of
 * two-millisecond moments: a consonant, the vowel and a pause. Soften blurs the hard steps between
 * them, a new Throat makes the samples, and the remaining steps finish them. One Dice object
 * serves the whole line in this order, so an added or moved draw can change everything after it.
 */
namespace Art.Sounds;

/// Reads a line aloud in an invented language: with its rhythm, vowels and punctuation, but without its words.
public sealed class Voice
{
    /// Seconds after which no new word begins, because the player no longer listens, although the speech bubble is still there.
    private const float Longest = 2.4f;

    /// The pace in syllables a second for which the lengths below are right.
    private const float UsualPace = 6;
    private const float VowelPart = 0.74f;
    private const float LastStretch = 1.5f;
    private const float ShoutRise = 1.12f;
    private const float LowestTone = 70;

    /// How far tongue and vocal cords move in one moment, as a share of the remaining distance.
    private const float TongueSpeed = 0.09f;
    private const float CordSpeed = 0.35f;

    private static readonly Shape Closed = new(260, 1050, 2200, 3300);
    private static readonly Shape Rolling = new(340, 1150, 1750, 3200);

    private readonly VoiceRecipe _recipe;
    private readonly float[] _notes;
    private readonly Layer? _through;

    public Voice(string name, VoiceRecipe recipe, Vocabulary vocabulary)
    {
        Name = name;
        _recipe = recipe;
        _notes = [.. recipe.Notes.Split(' ').Select(Pitch.Named)];
        _through = recipe.Through is { } words ? new Layer(words, vocabulary) : null;
    }

    public string Name { get; }
    public string Line => _recipe.Line;

    public Tape Speak(string text, int take = 0)
    {
        var dice = Dice.For(Name + text, take);
        var moments = new List<Moment>();
        var syllables = Syllable.Read(text);
        for (var i = 0; i < syllables.Count; i++)
        {
            // Checked only where a word begins, so a word once begun is finished; the limit is
            // 1200 moments.
            if (syllables[i].IsFirst && moments.Count * Moment.Seconds > Longest)
            {
                break;
            }

            Add(moments, syllables[i], _notes[i % _notes.Length], dice);
        }

        // A text without vowels has no moments, and the later steps then get an empty array.
        Soften(moments);
        var samples = new Throat(_recipe.Size, _recipe.Breath, _recipe.Rough, dice).Speak([.. moments]);
        _through?.Change(samples, new Take(dice));
        new Filter(LowestTone).Run(samples, Pass.High);
        Leveller.Run(samples);
        var tape = Edges.Cut(new Tape(samples));
        // Measured only now, so that the steps above count: a level of -21 and a loudest part at
        // -15 give -6 decibels, about half. The limiter comes after, because this gain can raise
        // peaks.
        tape.Scale(Decibel.ToGain(_recipe.Level - Loudness.Loudest(tape)));
        Limiter.Run(tape);
        return tape;
    }

    private void Add(List<Moment> moments, Syllable syllable, float note, Dice dice)
    {
        var seconds = dice.Between(0.86f, 1.14f) / _recipe.Pace * (syllable.IsFirst ? 1.12f : 0.92f);
        var isShouted = syllable.IsShouted || syllable.Mark == '!';
        var loud = (syllable.IsFirst ? 1 : 0.8f) * (isShouted ? 1.5f : 1);
        // Only capitals raise the whole syllable; for '!' the rise comes from the bend in Ending.
        var pitch = note * dice.Between(0.97f, 1.03f) * (syllable.IsShouted ? ShoutRise : 1);
        var (bend, pause) = Ending(syllable.Mark);
        var vowel = Shape.Of(syllable.Vowel);

        foreach (var (length, moment) in Beginning(syllable.Start, vowel, loud))
        {
            // Consonants shrink for a fast voice but never stretch for a slow one: at pace 12, a
            // first syllable with a draw of 1 takes 0.56 of the length.
            Hold(moments, length * MathF.Min(1, seconds * UsualPace), moment with { Pitch = pitch });
        }

        // The last syllable before a pause is longer.
        var count = (int)(seconds * VowelPart * (syllable.Mark == ' ' ? 1 : LastStretch) / Moment.Seconds);
        // At pace 6, a first syllable with a draw of 1 holds its vowel for 69 moments, or 103
        // before a mark.
        for (var i = 0; i < count; i++)
        {
            var passed = i / (float)count;
            // Opens from 0.4 to full at 7.5 % of the vowel and closes over its last quarter.
            var open = MathF.Min(1, MathF.Min((passed + 0.05f) * 8, (1 - passed) * 4));
            moments.Add(
                new Moment
                {
                    Pitch = pitch * float.Lerp(1, bend, passed * passed),
                    Tone = loud * open,
                    Air = _recipe.Breath * 0.2f * open,
                    Shape = vowel,
                }
            );
        }

        // Silent, but with pitch and shape kept: zeros here would make Soften drag the next
        // syllable up from 0.
        Hold(moments, pause * UsualPace / _recipe.Pace, new Moment { Pitch = pitch * bend, Shape = vowel });
    }

    /// The change of pitch towards the end, and the seconds of silence after it.
    private static (float Bend, float Pause) Ending(char mark) =>
        mark switch
        {
            '?' => (1.35f, 0.19f),
            '!' => (ShoutRise, 0.19f),
            '.' => (0.82f, 0.19f),
            '…' => (0.82f, 0.34f),
            ',' or ':' or ';' => (0.96f, 0.09f),
            _ => (0.96f, 0.02f),
        };

    /// <summary>
    /// Loudness scales only the voiced parts; the noise of bursts and hisses keeps its level. Pitch
    /// is left out here, as Add sets it.
    /// </summary>
    private static (float Seconds, Moment Moment)[] Beginning(Start start, Shape vowel, float loud) =>
        start switch
        {
            Start.Burst =>
            [
                (0.026f, new Moment { Tone = loud * 0.04f, Shape = Closed }),
                (
                    0.01f,
                    new Moment
                    {
                        Air = 0.5f,
                        Hiss = 0.3f,
                        Shape = vowel,
                    }
                ),
            ],
            Start.Hiss => [(0.055f, new Moment { Hiss = 0.26f, Shape = vowel })],
            Start.Hum => [(0.045f, new Moment { Tone = loud * 0.3f, Shape = Closed })],
            Start.Roll => [(0.04f, new Moment { Tone = loud * 0.55f, Shape = Rolling })],
            _ => [],
        };

    private static void Hold(List<Moment> moments, float seconds, Moment moment) =>
        moments.AddRange(Enumerable.Repeat(moment, (int)MathF.Ceiling(seconds / Moment.Seconds)));

    /// Smooths all movements, because a tongue cannot move at once.
    private void Soften(List<Moment> moments)
    {
        var slide = float.Lerp(0.5f, 0.035f, _recipe.Slide);
        for (var i = 1; i < moments.Count; i++)
        {
            var before = moments[i - 1];
            var now = moments[i];
            // The moment before is already softened, so each value closes in step by step: a shape
            // covers about 61 % of its way in ten moments. Air and Hiss stay sharp.
            moments[i] = now with
            {
                Shape = Shape.Between(before.Shape, now.Shape, TongueSpeed),
                Pitch = float.Lerp(before.Pitch, now.Pitch, slide),
                Tone = float.Lerp(before.Tone, now.Tone, CordSpeed),
            };
        }
    }
}
