/*
 * Splits one step of a layer's text into words and hands the arguments out from left to right.
 * Value, Number and Word move the same position forward, so a caller must ask for arguments in
 * written order; once none is left, the caller's fallback is used.
 */
using System.Globalization;

namespace Art.Sounds;

/// A verb and its arguments, as in `band 900>4200 2`.
public sealed class Phrase
{
    private readonly string[] _words;
    /// <summary>
    /// Word 0 is the verb.
    /// </summary>
    private int _next = 1;

    public Phrase(string text) => _words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public string Verb => _words[0];
    public bool IsDone => _next >= _words.Length;

    public Value Value(float? otherwise = null)
    {
        if (IsDone)
        {
            return otherwise ?? throw new FormatException($"'{Verb}' needs a number more.");
        }

        try
        {
            return Art.Sounds.Value.Read(_words[_next++]);
        }
        catch (Exception error) when (error is FormatException or KeyNotFoundException)
        {
            // The position has already moved on, so the rejected word lies one back.
            throw new FormatException($"'{_words[_next - 1]}' after '{Verb}' is no number.");
        }
    }

    public float Number(float? otherwise = null) =>
        IsDone
            ? otherwise ?? throw new FormatException($"'{Verb}' needs a number more.")
            : float.Parse(_words[_next++], CultureInfo.InvariantCulture);

    public string Word(string otherwise) => IsDone ? otherwise : _words[_next++];
}
