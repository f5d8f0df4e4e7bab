using System.Globalization;

namespace Art.Sounds;

/// A single sound, in one or more versions (takes).
public abstract class Effect(string key)
{
    public string Key => key;

    public abstract int Takes { get; }
    public virtual Order Order => Order.Any;

    /// The wanted loudness in decibels.
    public abstract float Level { get; }

    /// Whether it has notes of its own.
    public virtual bool IsTuned => false;

    /// The greatest random change of its pitch, as a share.
    public float PitchSpread { get; init; }

    /// The approximate work of making it: most for loops, then for sounds that ring on, then for the rest.
    public abstract float Weight { get; }

    public abstract Tape Bake(int take);
}

/// An effect made from a recipe.
public sealed class PlayedEffect : Effect
{
    private const float Ceiling = -1;

    /// Milliseconds of echo to keep for each second of the room's reverberation. The rest is too quiet.
    private const float HeardTail = 600;

    private readonly Recipe _recipe;
    private readonly LayerSet _layers;
    private readonly string[] _notes;
    private readonly SpaceRecipe? _space;
    private readonly float _spaceLevel;
    private readonly int _loop;

    public PlayedEffect(
        string key,
        Recipe recipe,
        Vocabulary vocabulary,
        IReadOnlyDictionary<string, SpaceRecipe> spaces,
        float pitchSpread
    )
        : base(key)
    {
        _recipe = recipe;
        _notes = recipe.Notes?.Split(' ') ?? [];
        PitchSpread = pitchSpread;
        _layers = new LayerSet(key, recipe.Layers, vocabulary, recipe.Wide);
        _loop = Rate.Samples(recipe.Loop);
        if (recipe.Room?.Split(' ') is [var space, var level])
        {
            _space = spaces.TryGetValue(space, out var found) ? found : throw new FormatException($"{key}: knows no room '{space}'.");
            _spaceLevel = float.Parse(level, CultureInfo.InvariantCulture);
        }
    }

    public override bool IsTuned => _notes.Length > 0;
    public override int Takes => IsTuned ? _notes.Length : _recipe.Takes;
    public override Order Order => _recipe.Order;
    public override float Level => _recipe.Level;
    public override float Weight => _recipe.Loop + (_space?.Seconds ?? 0) * 1000 + _layers.Count;

    public override Tape Bake(int take)
    {
        var loops = _loop > 0;
        var note = Glide.Still(IsTuned ? Pitch.Named(_notes[take]) : Pitch.A4);
        var tape = _layers.Play(
            layer => new Take(Dice.For(Key, take * 64 + layer)) { Loops = loops, Note = note },
            _loop,
            tail: _space is null ? 0 : Rate.Samples(_space.Seconds * HeardTail)
        );
        _space?.Fill(tape, _spaceLevel, round: loops);
        tape.Clean(round: loops);
        tape = loops ? tape : Edges.Cut(tape);
        tape.Scale(Decibel.ToGain(_recipe.Level - (loops ? Loudness.Whole(tape) : Loudness.Loudest(tape))));
        Limiter.Run(tape, Ceiling, round: loops);
        return tape;
    }
}

/// A short call of a character.
public sealed class Cry(string key, CryRecipe recipe, Voice voice) : Effect(key)
{
    public override int Takes => recipe.Lines.Length;
    public override float Level => recipe.Level;
    public override float Weight => 1;

    public override Tape Bake(int take)
    {
        var call = voice.Speak(recipe.Lines[take], take);
        var after = Rate.Samples(recipe.After);
        var tape = new Tape(1, after + call.Length);
        tape.Mix(call, after, Decibel.ToGain(recipe.Level - Loudness.Loudest(call)));
        Limiter.Run(tape);
        return tape;
    }
}
