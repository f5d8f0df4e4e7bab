namespace Engine.Animation;

/// Poses the bones of one animator and blends from pose to pose.
internal sealed class AnimatedBody
{
    private const int FramesBetweenLooks = 60;

    private readonly Animator _animator;
    private readonly Skeleton? _skeleton;
    private readonly Transform?[] _bones = [];
    private readonly Transform?[] _human = new Transform?[Enum.GetValues<HumanBone>().Length];
    private readonly bool[] _isKnown = new bool[Enum.GetValues<HumanBone>().Length];
    private readonly List<Renderer> _renderers = [];
    private readonly List<(AnimationClip Clip, float Time, float Weight)> _shows = [];
    private readonly Dictionary<AnimationClip, TrackWriters> _writers = [];
    private readonly Inertia? _inertia;
    private int[][]? _masks;

    /// The present pose, the one before it, and a buffer for the next.
    private Pose _shown = null!;
    private Pose _before = null!;
    private Pose _next = null!;
    private int _poses;
    private int _nextLook;

    /// The value of `Stage.Looks` when `_isSeen` was last worked out.
    private int _looks = -1;
    private bool _isSeen;
    private float _lastDelta;

    public AnimatedBody(Animator animator, Skeleton? skeleton)
    {
        _animator = animator;
        _skeleton = skeleton;
        if (skeleton is null)
            return;
        _bones = new Transform?[skeleton.Bones.Count];
        FindBones(skeleton, animator.Transform);
        _inertia = new(_bones.Length);
        _shown = new(_bones.Length);
        _before = new(_bones.Length);
        _next = new(_bones.Length);
    }

    public BodyGoals Goals { get; } = new();

    /// True while a timeline moves the body in this update.
    public bool IsInScene => _shows.Count > 0;

    public Transform? Bone(HumanBone bone)
    {
        if (_isKnown[(int)bone])
            return _human[(int)bone];
        _isKnown[(int)bone] = true;
        return _human[(int)bone] =
            _skeleton is null ? _animator.Transform.FindNamed(bone.ToString())
            : _skeleton.Find(bone) is >= 0 and var index ? _bones[index]
            : null;
    }

    /// Whether any renderer of the body is visible. While none is, the renderers are searched anew now and then, because clothes are added
    /// and removed.
    public bool IsSeen()
    {
        if (Current.Clock.Frame >= _nextLook && (!_isSeen || _nextLook == 0))
        {
            _animator.FindAll(In.Children, _renderers);
            _nextLook = Current.Clock.Frame + FramesBetweenLooks;
            _looks = -1;
        }
        if (_looks == Current.Graphics.Stage.Looks)
            return _isSeen;
        _looks = Current.Graphics.Stage.Looks;
        var seen = _renderers.FindIndex(static renderer => renderer.IsVisible);
        // The visible renderer moves to the front: it is probably visible next time too, and the search ends there.
        if (seen > 0)
            (_renderers[0], _renderers[seen]) = (_renderers[seen], _renderers[0]);
        return _isSeen = seen >= 0;
    }

    /// Searches the object's renderers anew in the next step, because the figure has put something on.
    public void LookAgain() => _nextLook = 0;

    public void Show(AnimationClip clip, float time, float weight) => _shows.Add((clip, time, weight));

    /// Forgets the last poses while the body is out of sight. The next pose is then not blended with them.
    public void Forget()
    {
        _poses = 0;
        _shows.Clear();
    }

    public void Pose(LayerPlay[] layers, BoundClips? clips, float fade, float delta)
    {
        if (_skeleton is null)
            WriteTracks(layers, clips);
        else if (WriteShows(_skeleton, WriteLayers(_skeleton, layers, clips)))
        {
            if (fade == 0)
                _inertia!.Stop();
            else if (fade > 0 && _poses > 1)
                _inertia!.Begin(_shown, _before, _next, fade, _lastDelta);
            _inertia!.Apply(_next, delta);
            (_before, _shown, _next) = (_shown, _next, _before);
            _poses++;
            if (delta > 0)
                _lastDelta = delta;
            WriteBones(_skeleton);
        }
        _shows.Clear();
    }

    /// The first object of each name is the bone. Objects below another animator, such as a rider's, are left out.
    private void FindBones(Skeleton skeleton, Transform at)
    {
        if (skeleton.Find(at.SceneObject.Name) is >= 0 and var index)
            _bones[index] ??= at;
        foreach (var child in at.Children)
            if (child.SceneObject.Find<Animator>() is null)
                FindBones(skeleton, child);
    }

    private bool WriteLayers(Skeleton skeleton, LayerPlay[] layers, BoundClips? clips)
    {
        if (clips is null)
            return false;
        _masks ??= MasksOf(layers, skeleton);
        var hasPose = false;
        var isBusy = false;
        for (var i = 0; i < layers.Length; i++)
        {
            var layer = layers[i];
            var settings = layers[i].Plan.Layer;
            // A layer that only holds something, such as a lamp, is skipped while a trigger's clip moves the whole body.
            if (isBusy && !layer.IsActing(clips))
                continue;
            isBusy |= layer.IsActing(clips);
            if (settings.IsAdditive)
            {
                if (hasPose)
                    layer.Add(_next, skeleton, clips, _masks[i]);
                continue;
            }
            if (!hasPose)
            {
                // The body keeps its rest pose until something plays.
                hasPose = layer.Write(_next, skeleton, clips);
                continue;
            }
            var above = skeleton.Scratch;
            if (layer.Write(above, skeleton, clips))
                _next.Blend(above, settings.Weight, _masks[i]);
        }
        return hasPose;
    }

    private static int[][] MasksOf(LayerPlay[] layers, Skeleton skeleton) =>
        [.. layers.Select(layer => skeleton.Below(layer.Plan.Layer.Bones))];

    private bool WriteShows(Skeleton skeleton, bool hasPose)
    {
        var sum = 0f;
        var all = skeleton.Scratch;
        var one = skeleton.OtherScratch;
        foreach (var (clip, time, weight) in _shows)
        {
            if (weight <= 0)
                continue;
            sum += weight;
            one.Take(skeleton.Rest);
            skeleton.MotionOf(clip).Write(one, clip.Moment(time));
            if (sum == weight)
                all.Take(one);
            else
                all.Blend(one, weight / sum);
        }
        if (sum <= 0)
            return hasPose;
        if (!hasPose)
            _next.Take(skeleton.Rest);
        _next.Blend(all, Math.Min(1, sum));
        return true;
    }

    private void WriteBones(Skeleton skeleton)
    {
        var pose = _shown;
        if (Goals.Pull)
        {
            // The limb goals bend a copy, because the next pose is blended with the unbent one.
            pose = skeleton.Scratch;
            pose.Take(_shown);
            Goals.Apply(pose, skeleton, _bones[0]?.Parent ?? _animator.Transform);
        }
        skeleton.Finish(pose);
        var turns = pose.Turns;
        var positions = pose.Positions;
        for (var i = 0; i < _bones.Length; i++)
            if (_bones[i] is { } bone)
                bone.LocalPlace = new(positions[i], turns[i]);
    }

    /// For objects without a skeleton, such as doors and boxes: only the clip with the greatest weight writes its tracks.
    private void WriteTracks(LayerPlay[] layers, BoundClips? clips)
    {
        foreach (var layer in layers)
            if (clips is not null && layer.Strongest(clips) is var (clip, moment) && clip is not null)
                Writers(clip).Write(moment);
        foreach (var (clip, time, weight) in _shows)
            if (weight >= 0.5f)
                Writers(clip).Write(clip.Moment(time));
    }

    private TrackWriters Writers(AnimationClip clip)
    {
        if (_writers.TryGetValue(clip, out var writers))
            return writers;
        return _writers[clip] = new(clip, _animator.Transform);
    }
}
