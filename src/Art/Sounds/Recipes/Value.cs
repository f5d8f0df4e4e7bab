using System.Globalization;

namespace Art.Sounds;

/// A number in a recipe.
///
///   440  D5  Bb3      a plain number, or a note's frequency
///   note*2  hold      what an instrument is asked to play
///   150>48            moves from one to the other while the layer lasts; in a loop there and back
///   150>48:90>60      is at 48 after 90 ms
///   440~5>220         all of it higher or lower by up to 5 %, differently in each take
public sealed class Value
{
    private const float UsualSway = 9000;

    private readonly Term[] _terms;
    private readonly float _spread;

    private Value(params Term[] terms)
    {
        _terms = terms;
        _spread = terms.Max(term => term.Spread) / 100;
    }

    public static implicit operator Value(float number) => new(new Term("", number));

    public static Value Read(string text) => new([.. text.Split('>').Select(Term.Read)]);

    /// The value for steps whose value cannot change over time.
    public float Fix(Take take) => _terms[0].In(take) * Luck(take);

    public Glide Over(Take take)
    {
        var luck = Luck(take);
        if (_terms.Length == 1)
        {
            return _terms[0].Name == "note" ? take.Note.Times(_terms[0].Number * luck) : Glide.Still(_terms[0].In(take) * luck);
        }

        if (take.Loops)
        {
            var period = Rate.Samples(_terms[1].Milliseconds ?? UsualSway);
            var sways = Math.Max(1, (int)MathF.Round(take.Length / (float)period));
            return Glide.Swaying(_terms[0].In(take) * luck, _terms[1].In(take) * luck, take.Length, sways);
        }

        // Multiples of `note` follow the note when it slides.
        var isNote = _terms.All(term => term.Name == "note");
        var times = _terms.Select(
            (term, i) =>
                i == 0 ? 0
                : term.Milliseconds is { } ms ? Rate.Samples(ms)
                : take.Length
        );
        var glide = Glide.Through([.. times], [.. _terms.Select(term => (isNote ? term.Number : term.In(take)) * luck)]);
        return isNote ? glide.On(take.Note) : glide;
    }

    private float Luck(Take take) => _spread == 0 ? 1 : 1 + take.Dice.Swing() * _spread;

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private readonly record struct Term(string Name, float Number, float Spread = 0, float? Milliseconds = null)
    {
        public float In(Take take) =>
            Name switch
            {
                "note" => take.Note.First * Number,
                "hold" => take.Hold * Number,
                "force" => take.Force * Number,
                _ => Number,
            };

        public static Term Read(string text)
        {
            var (rest, time) = Halves(text, ':');
            var (number, spread) = Halves(rest, '~');
            var (name, factor) = Halves(number, '*');
            if (name is "note" or "hold" or "force")
            {
                return new Term(name, factor ?? 1, spread ?? 0, time);
            }

            return new Term("", char.IsAsciiLetterUpper(name[0]) ? Pitch.Named(name) : Value.Number(name), spread ?? 0, time);
        }

        private static (string, float?) Halves(string text, char divider)
        {
            var at = text.IndexOf(divider);
            return at < 0 ? (text, null) : (text[..at], Value.Number(text[(at + 1)..]));
        }
    }
}
