namespace Art.Sounds;

/// Everything that can be heard, read once.
public sealed class RecipeBook
{
    public RecipeBook(AssetStore assets)
    {
        Spaces = assets.All<SpaceBook>().SelectMany(book => book.Spaces).ToDictionary();
        var vocabulary = new Vocabulary(assets.All<MaterialBook>().SelectMany(book => book.Materials).ToDictionary());
        Effects = assets.All<EffectBook>().SelectMany(book => book.Effects).ToDictionary(pair => pair.Key, pair => new Effect(pair.Key, pair.Value, vocabulary, Spaces));
        Voices = assets.All<VoiceBook>().SelectMany(book => book.Voices).ToDictionary(pair => pair.Key, pair => new Voice(pair.Key, pair.Value, vocabulary));
        Instruments = assets.All<InstrumentBook>().SelectMany(book => book.Instruments).ToDictionary(pair => pair.Key, pair => new Instrument(pair.Key, pair.Value, vocabulary));
        Beds = assets.All<BedBook>().SelectMany(book => book.Beds).ToDictionary(pair => pair.Key, pair => new Bed(pair.Key, pair.Value, vocabulary, this));
        Themes = assets.All<ThemeRecipe>().Select(recipe => new Theme(recipe.Path[(recipe.Path.LastIndexOf('/') + 1)..], recipe)).ToDictionary(theme => theme.Name);
    }

    public IReadOnlyDictionary<string, SpaceRecipe> Spaces { get; }
    public IReadOnlyDictionary<string, Effect> Effects { get; }
    public IReadOnlyDictionary<string, Voice> Voices { get; }
    public IReadOnlyDictionary<string, Instrument> Instruments { get; }
    public IReadOnlyDictionary<string, Bed> Beds { get; }
    public IReadOnlyDictionary<string, Theme> Themes { get; }
}
