/*
 * Turns the asset books into lookups by key on construction, except the themes, which are built on
 * first use of Themes. Spaces, the vocabulary and the voices come first because later entries are
 * built from them. Keys must be unique across all books of a kind, since ToDictionary throws on a
 * duplicate.
 */
namespace Art.Sounds;

/// All sounds of the game, read once.
public sealed class RecipeBook
{
    /// The themes. They are read only when music is made, because there are many.
    private readonly Lazy<IReadOnlyDictionary<string, Theme>> _themes;

    public RecipeBook(AssetStore assets)
    {
        Spaces = assets.All<SpaceBook>().SelectMany(book => book.Spaces).ToDictionary();
        var vocabulary = new Vocabulary(assets.All<MaterialBook>().SelectMany(book => book.Materials).ToDictionary());
        Voices = assets
            .All<VoiceBook>()
            .SelectMany(book => book.Voices)
            .ToDictionary(pair => pair.Key, pair => new Voice(pair.Key, pair.Value, vocabulary));
        var played = assets
            .All<EffectBook>()
            .SelectMany(book =>
                book.Effects.Select(Effect (pair) => new PlayedEffect(pair.Key, pair.Value, vocabulary, Spaces, book.PitchSpread))
            );
        // Pairs each cry with each voice, so 2 cries and 3 voices give 6 effects. Voices must be
        // set before this runs.
        var cries = assets
            .All<CryBook>()
            .SelectMany(book => book.Cries)
            .SelectMany(cry => Voices.Values.Select(Effect (voice) => new Cry(voice.Name + cry.Key, cry.Value, voice)));
        // Both queries run only here. A played effect named like a voice plus a cry would throw as
        // a duplicate.
        Effects = played.Concat(cries).ToDictionary(effect => effect.Key);
        Instruments = assets
            .All<InstrumentBook>()
            .SelectMany(book => book.Instruments)
            .ToDictionary(pair => pair.Key, pair => new Instrument(pair.Key, pair.Value, vocabulary));
        // Beds receive this book while it is still being built: the properties assigned above can
        // be read, but Beds and Themes are not ready yet.
        Beds = assets
            .All<BedBook>()
            .SelectMany(book => book.Beds)
            .ToDictionary(pair => pair.Key, pair => new Bed(pair.Key, pair.Value, vocabulary, this));
        // A theme is named by its path after the last slash; without a slash, -1 + 1 keeps the
        // whole path.
        _themes = new(() =>
            assets
                .All<ThemeRecipe>()
                .Select(recipe => new Theme(recipe.Path[(recipe.Path.LastIndexOf('/') + 1)..], recipe))
                .ToDictionary(theme => theme.Name)
        );
    }

    public IReadOnlyDictionary<string, SpaceRecipe> Spaces { get; }
    public IReadOnlyDictionary<string, Effect> Effects { get; }
    public IReadOnlyDictionary<string, Voice> Voices { get; }
    public IReadOnlyDictionary<string, Instrument> Instruments { get; }
    public IReadOnlyDictionary<string, Bed> Beds { get; }
    public IReadOnlyDictionary<string, Theme> Themes => _themes.Value;
}
