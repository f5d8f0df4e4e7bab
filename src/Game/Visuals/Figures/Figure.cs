using Art.Cast;

namespace Korrin.Visuals;

/// Gives its object a body: bones at once, and what is seen of them as soon as it is made.
/// An animator beside it moves the bones; what hangs loose follows by itself.
public sealed class Figure : SceneComponent
{
    /// Shown while the body takes at least this share of the picture's height.
    private static readonly float[] Shares = [0.42f, 0.15f, 0.055f, 0.022f, 0];

    private readonly List<Transform> _bones = [];
    private Transform[] _links = [];
    private FigureOrder? _order;
    private LooseParts? _loose;

    public required Costume Costume { get; init; }

    /// Metres a second squared; it makes loose ends wave.
    public Vector3 Wind { get; set; }

    /// Its renderers have just been added.
    public event Action? Shown;

    /// Everything is there.
    public bool IsShown => _order is null && _bones.Count > 0;

    /// None before the object was first active.
    public Transform? Bone(Bone bone) => (int)bone < _bones.Count ? _bones[(int)bone] : null;

    /// Stands as in a moment of a clip, where no animator moves it.
    public void Strike(AnimationClip clip, float time) => BodySkeleton.Of(Costume.Build).Strike(clip, time, _bones);

    protected override void OnCreated()
    {
        var skeleton = BodySkeleton.Of(Costume.Build);
        _bones.AddRange(skeleton.Build(Transform));
        if (Find<Animator>() is { } animator)
        {
            animator.Skeleton = skeleton;
            animator.Clips ??= CastClips.Of(Costume.Manner);
        }
        if (Device.GraphicsApi.Length > 0) _order = FigureShelf.Shared.Order(Costume, Distance());
    }

    protected override void OnFrame()
    {
        if (_order is null) return;
        _order.Distance = Distance();
        if (_order.Model is { } model) Show(model);
    }

    protected override void OnLateFrame()
    {
        if (_loose is null || !_links[0].IsAlive) return;
        foreach (var bone in _loose.Follows) _loose.Set(bone, _bones[(int)bone].Place);
        _loose.Wind = Wind;
        _loose.Floor = Transform.Position.Y;
        _loose.Advance(Clock.Delta);
        for (var i = 0; i < _links.Length; i++) _links[i].Place = _loose.Links[i];
    }

    private float Distance() => Graphics.MainCamera is { } camera ? Vector3.Distance(camera.Transform.Position, Transform.Position) : 0;

    private void Show(FigureModel model)
    {
        _order = null;
        if (model.Chains.Count > 0)
        {
            _links = [.. model.Chains.SelectMany(chain => chain.Nodes.SkipLast(1).Select(_ => new SceneObject("Link", _bones[(int)chain.Anchor]).Transform))];
            _loose = new(model.Chains, BodySkeleton.Of(Costume.Build).Joints);
        }

        Transform[] all = [.. _bones, .. _links];
        var levels = new List<DetailLevel>();
        for (var i = 0; i < model.Levels.Count; i++)
        {
            var level = model.Levels[i];
            var renderer = Add(new SkinnedRenderer
            {
                Mesh = level.Mesh, Materials = [level.IsPainted ? FigureLook.Painted(model.Texture) : FigureLook.Plain],
                Bones = [.. level.Bones.Select(bone => all[(int)bone])],
            });
            levels.Add(new(Shares[i], [renderer]));
        }
        Add(new DetailLevels { Levels = levels });
        Shown?.Invoke();
    }
}
