using System.Globalization;

namespace Art.Sounds;

/// A recipe, read and ready to be played.
public sealed class Effect
{
    private const float Ceiling = -1;

    /// Milliseconds of each second for which a room rings that are loud enough to be kept.
    private const float HeardTail = 600;

    private readonly LayerSet _layers;
    private readonly string[] _notes;
    private readonly SpaceRecipe? _space;
    private readonly float _spaceLevel;
    private readonly int _loop;

    public Effect(string key, Recipe recipe, Vocabulary vocabulary, IReadOnlyDictionary<string, SpaceRecipe> spaces)
    {
        Key = key;
        Recipe = recipe;
        _notes = recipe.Notes?.Split(' ') ?? [];
        _layers = new LayerSet(key, recipe.Layers, vocabulary, recipe.Wide);
        _loop = Rate.Samples(recipe.Loop);
        if (recipe.Room?.Split(' ') is [var space, var level])
        {
            _space = spaces.TryGetValue(space, out var found) ? found : throw new FormatException($"{key}: knows no room '{space}'.");
            _spaceLevel = float.Parse(level, CultureInfo.InvariantCulture);
        }
    }

    public string Key { get; }
    public Recipe Recipe { get; }
    public int Takes => IsTuned ? _notes.Length : Recipe.Takes;
    public bool IsTuned => _notes.Length > 0;

    /// How much work it is, roughly: loops, then what rings on, then the rest.
    public float Weight => Recipe.Loop + (_space?.Seconds ?? 0) * 1000 + _layers.Count;

    public Tape Bake(int take)
    {
        var loops = _loop > 0;
        var note = Glide.Still(IsTuned ? Pitch.Named(_notes[take]) : Pitch.A4);
        var tape = _layers.Play(
            layer => new Take(Dice.For(Key, take * 64 + layer)) { Loops = loops, Note = note },
            _loop,
            tail: _space is null ? 0 : Rate.Samples(_space.Seconds * HeardTail));
        _space?.Fill(tape, _spaceLevel, round: loops);
        tape.Clean(round: loops);
        tape = loops ? tape : Edges.Cut(tape);
        tape.Scale(Decibel.ToGain(Recipe.Level - (loops ? Loudness.Whole(tape) : Loudness.Loudest(tape))));
        Limiter.Run(tape, Ceiling, round: loops);
        return tape;
    }
}
