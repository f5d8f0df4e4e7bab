using Art.Cast;

namespace Korrin.Visuals;

/// Gives its object a body: the bones at once, the meshes as soon as they are made. An animator beside it moves the bones; loose cloth and
/// hair follow by themselves.
public sealed class Figure : SceneComponent
{
    /// Each level of detail is shown while the body takes at least this share of the picture's height.
    private static readonly float[] Shares = [0.70f, 0.26f, 0.085f, 0.032f, 0.001f];

    /// Cloth swings only on bodies that take at least this share of the picture's height: on smaller ones it can't be seen.
    private const float LooseShare = 0.15f;

    /// Updates between two checks of a far figure.
    private const int FarPause = 8;

    /// The distance in metres that a figure counts as having before there is a camera, so that it is made after others.
    private const float Unseen = 1000;

    private IWardrobe? _wardrobe;
    private Costume _worn = null!;
    private readonly List<SkinnedRenderer> _renderers = [];
    private readonly List<Transform> _bones = [];
    private readonly Dictionary<string, SceneObject> _carried = [];
    private Transform[] _links = [];

    /// Kept so that other figures with the same look share the model.
    private FigureOrder? _order;

    /// The look that the figure changes to, as soon as its model is made.
    private FigureOrder? _next;
    private LooseParts? _loose;
    private bool _isShown;
    private bool _isHanging;
    private bool _usesRealTime;

    public required Costume Costume { get; init; }

    /// Whether the figure wears exactly this costume. Otherwise a hero's stand-in wears the outfit that the hero wears now.
    public bool IsFitted { get; init; }

    /// A scene is about this figure, so it is made before all others.
    public bool IsAwaited { get; set; }

    /// Metres a second squared; it makes loose ends wave.
    public Vector3 Wind { get; set; }

    /// Whether loose ends hang and wave; else they keep their shape.
    public bool MovesCloth { get; set; } = true;

    /// Raised when renderers of the figure, or of a thing that it carries, have just been added.
    public event Action? Shown;

    /// True when everything of the figure is there.
    public bool IsShown => (_isShown || _order is null) && _bones.Count > 0;

    /// Where a bone is. There are no bones before the object was first active.
    public Transform? Bone(Bone bone) => (int)bone < _bones.Count ? _bones[(int)bone] : null;

    /// Metres up to where the head begins; 0 without one.
    public float HeadHeight => Bone(Art.Cast.Bone.Head) is { } head ? head.Position.Y - Transform.Position.Y : 0;

    /// Metres from the middle of the body to its widest loose part above the hips, such as a cape.
    public float Spread
    {
        get
        {
            var spread = 0f;
            foreach (var link in _links)
                if (link.Position.Y > Transform.Position.Y + HeadHeight / 2)
                    spread = MathF.Max(spread, Vector3.Distance(link.Position.Flat, Transform.Position.Flat));
            return spread;
        }
    }

    /// Metres up to where the head begins when the figure stands upright, whatever its pose is now.
    public float UprightHeadHeight
    {
        get
        {
            var height = 0f;
            var bones = Costume.Skeleton.Bones;
            for (var i = (int)Art.Cast.Bone.Head; i >= 0 && i < bones.Count; i = bones[i].Parent)
                height += bones[i].Rest.Position.Y; // at rest all of them between feet and head are upright
            return height;
        }
    }

    /// Takes the pose of one moment of a clip, for figures without an animator.
    public void Strike(AnimationClip clip, float time) => Costume.Skeleton.Strike(clip, time, _bones);

    /// A thing that the figure carries, to be hidden or thrown; null when it carries no such thing.
    public SceneObject? Carried(string name) => _carried.GetValueOrDefault(name);

    /// Takes off the hat that belongs to the costume, or puts it on again.
    public void SetBareheaded(bool isBare)
    {
        if (_order is null)
            return;
        var look = FigureShelf.Shared.Order(isBare ? _worn.WithoutHat() : _worn, Distance());
        // A hat that has just been taken off must not be in the first picture of the figure.
        if (!_isShown)
            _order = look;
        _next = look == _order ? null : look;
        HasFrames = true;
        Nap(0);
    }

    /// Puts a thing into a hand. The caller takes it away again.
    public SceneObject Hold(Costume thing, Side hand = Side.Right)
    {
        var place = Held.Place(Costume.Skeleton.Joints, hand);
        return Add(thing, Bone(Art.Cast.Bone.RightHand.On(hand))!, place);
    }

    public void Construct(IWardrobe? wardrobe = null) => _wardrobe = wardrobe;

    protected override void OnCreated()
    {
        _worn = IsFitted || _wardrobe is null ? Costume : _wardrobe.WornFor(Costume);
        if (Costume.HasBody)
            AddBody(Costume.Skeleton);
        else
            _bones.Add(Transform);
        if (Device.GraphicsApi.Length > 0)
            _order = FigureShelf.Shared.Order(_worn, Distance());
    }

    protected override void OnFrame()
    {
        if (_isShown && _next is { Model: { } next })
        {
            _order = _next;
            _next = null;
            for (var i = 0; i < _renderers.Count; i++)
                Fit(_renderers[i], next, i);
        }
        if (!_isShown && _order is not null)
        {
            _order.Distance = Distance();
            if (_order.Model is { } model && !IsAheadOfWearer())
                Show(model);
        }
        // Most figures are things that are worn or held: once they are shown, they need no frames.
        HasFrames = _loose is not null || _next is not null || !_isShown && _order is not null;
    }

    protected override void OnLateFrame()
    {
        if (_loose is null || !_links[0].IsAlive)
            return;
        var share = Share();
        if (!MovesCloth || share < LooseShare || !IsSeen())
        {
            if (_isHanging)
                Rest();
            if (share < LooseShare / 3)
                Nap(FarPause);
            return;
        }
        if (!_isHanging)
            _usesRealTime = Find<Animator>() is { UsesRealTime: true };
        _isHanging = true;
        var size = Transform.Scale.X; // the cloth is simulated at the size of a grown body
        foreach (var bone in _loose.Follows.InTurn())
        {
            var (position, rotation) = _bones[(int)bone].SeenPlace;
            _loose.Set(bone, new(position / size, rotation));
        }
        _loose.Wind = Wind;
        _loose.Floor = Transform.Position.Y / size;
        _loose.Advance(_usesRealTime ? Clock.RealDelta : Clock.Delta);
        for (var i = 0; i < _links.Length; i++)
        {
            var seen = new Place(_loose.Links[i].Position * size, _loose.Links[i].Rotation);
            _links[i].Place = Transform.Stride?.Real(seen) ?? seen;
        }
    }

    private void AddBody(BodySkeleton skeleton)
    {
        _bones.AddRange(skeleton.Build(Transform));
        if (Find<Animator>() is { } animator)
        {
            animator.Skeleton = skeleton;
            animator.Clips ??= CastClips.Of(Costume.Manner);
        }
        foreach (var carried in _worn.Carries)
        {
            var held = Add(carried.Thing, _bones[(int)carried.Bone], new(carried.At * skeleton.Joints.Scale, carried.Turn));
            held.Name = carried.Name; // skills find the object by this name
            _carried[carried.Name] = held;
        }
    }

    private SceneObject Add(Costume thing, Transform bone, Place place)
    {
        var held = new SceneObject(thing.GetType().Name, bone);
        held.Transform.LocalPlace = place;
        held.Transform.LocalScale = Vector3.One * Costume.Skeleton.Joints.Scale;
        held.Add(new Figure { Costume = thing });
        return held;
    }

    /// A hat must not float in the air while the body below it is still being made.
    private bool IsAheadOfWearer() => Transform.Parent?.Find<Figure>(In.Parents) is { IsShown: false };

    private bool IsSeen()
    {
        foreach (var renderer in _renderers)
            if (renderer.IsVisible)
                return true;
        return false;
    }

    /// Puts cloth back to its first shape.
    private void Rest()
    {
        _isHanging = false;
        _loose!.Reset();
        for (var i = 0; i < _links.Length; i++)
            _links[i].LocalPlace = _loose.Rests[i];
    }

    private float Share() =>
        Graphics.CameraNear(Transform.Position) is { } camera
            ? Costume.Build.Height
                / (2 * Vector3.Distance(camera.Transform.Position, Transform.Position) * MathF.Tan(float.Radians(camera.FieldOfView / 2)))
            : 0;

    private float Distance() =>
        IsAwaited ? -1
        : Graphics.CameraNear(Transform.Position) is { } camera ? Vector3.Distance(camera.Transform.Position, Transform.Position)
        : Unseen;

    private void Show(FigureModel model)
    {
        _isShown = true;
        if (model.Chains.Count > 0)
        {
            _links =
            [
                .. model.Chains.SelectMany(chain =>
                    chain.Nodes.SkipLast(1).Select(_ => new SceneObject("Link", _bones[(int)chain.Anchor]).Transform)
                ),
            ];
            _loose = new(model.Chains, Costume.Skeleton.Joints);
            Rest();
        }

        var levels = new List<DetailLevel>();
        for (var i = 0; i < model.Levels.Count; i++)
        {
            var renderer = new SkinnedRenderer();
            Fit(renderer, model, i);
            Add(renderer);
            _renderers.Add(renderer);
            levels.Add(new(Shares[i], [renderer]));
        }
        Add(new DetailLevels { Levels = levels });
        // The animator sets the pose at once, so that the figure is never seen with its arms out.
        Find<Animator>()?.Refresh();
        // A held thing may be ready later than the figure that holds it. Hiding the figure hides the thing, too.
        for (var figure = this; figure is not null; figure = figure.Transform.Parent?.Find<Figure>(In.Parents))
            if (figure._isShown)
                figure.Shown?.Invoke();
    }

    private void Fit(SkinnedRenderer renderer, FigureModel model, int number)
    {
        var level = model.Levels[number];
        Transform[] all = [.. _bones, .. _links];
        renderer.Mesh = level.Mesh;
        renderer.Materials = [level.IsPainted ? FigureLook.Painted(model.Texture) : FigureLook.Plain];
        renderer.Bones = [.. level.Bones.Select(bone => all[(int)bone])];
    }
}
