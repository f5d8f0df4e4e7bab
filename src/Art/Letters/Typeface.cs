using System.Collections.Concurrent;
using Newtonsoft.Json;

namespace Art.Letters;

/// The game's own letters and icons, drawn with one pen on a grid of 14 units to the em. At 14 pixels every horizontal stroke falls on a
/// row of pixels.
public sealed class Typeface : Font
{
    public const float XHeight = 6;

    private const float TitleDensity = 18;

    private readonly Dictionary<char, Glyph> _glyphs = [];
    private readonly Dictionary<string, FontIcon> _icons = [];
    private readonly ConcurrentDictionary<(char, char), float> _gaps = [];

    /// A typeface from two JSON texts: letters as paths, and icons by group. `title` lists letters that will be drawn very large. Working
    /// out the distance fields takes a moment, so `keep` may store and return them: see `FieldAtlas.ToSheet`.
    public Typeface(string letters, string icons, string title = "", Func<int, Func<Half[]>, Half[]>? keep = null)
    {
        var atlas = new FieldAtlas();
        var description =
            JsonConvert.DeserializeObject<TypefaceDescription>(letters) ?? throw new FormatException("The typeface is empty.");
        foreach (var (letter, sketch) in description.Draw())
        {
            var profile = char.IsAsciiDigit(letter) ? Profile.OfFigure(sketch) : Profile.Of(sketch);
            _glyphs[letter] = new(
                new(letter, atlas.AddLines(sketch), profile.MinX, profile.MaxX)
                {
                    LargeCell = title.Contains(letter) ? atlas.AddLines(sketch, TitleDensity) : null,
                },
                profile
            );
        }

        foreach (
            var (name, path) in (
                JsonConvert.DeserializeObject<Dictionary<string, Dictionary<string, string>>>(icons) ?? []
            ).Values.SelectMany(group => group)
        )
        {
            var sketch = PathReader.Read(path);
            _icons[name] = new(atlas.AddLines(sketch), sketch.Areas.Count > 0 ? atlas.AddAreas(sketch) : null);
        }

        Sheet = atlas.ToSheet(keep);
    }

    public override FieldSheet Sheet { get; }

    public IEnumerable<char> Letters => _glyphs.Keys;
    public IEnumerable<string> Icons => _icons.Keys;

    public override FontLetter Letter(char letter) => Find(letter).Shown;

    public override FontIcon? Icon(string name) => _icons.TryGetValue(name, out var icon) ? icon : null;

    public override float Gap(char left, char right) =>
        _gaps.TryGetValue((left, right), out var gap) ? gap : _gaps[(left, right)] = Spacing.Between(Find(left), Find(right));

    private Glyph Find(char letter) => _glyphs.TryGetValue(letter, out var glyph) ? glyph : _glyphs['?'];
}
