using System.Globalization;

namespace Art.Sounds;

/// A sound that happens, in as many takes as it has.
public abstract class Effect(string key)
{
    public string Key => key;

    public abstract int Takes { get; }
    public virtual Order Order => Order.Any;

    /// How loud the effect is meant to be, in decibels.
    public abstract float Level { get; }

    /// Whether it has notes of its own.
    public virtual bool IsTuned => false;

    /// How much higher or lower it may sound each time, as a share.
    public float PitchSpread { get; init; }

    /// How much work it is to make, roughly: loops are most, then what rings on, then the rest.
    public abstract float Weight { get; }

    public abstract Tape Bake(int take);
}

/// A recipe, read and ready to be played.
public sealed class PlayedEffect : Effect
{
    private const float Ceiling = -1;

    /// Milliseconds of each second for which a room rings that are loud enough to be kept.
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

/// Somebody calls out.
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
