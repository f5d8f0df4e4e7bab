namespace Engine.Animation;

/// The state of one animator in one layer.
internal sealed class LayerPlay(LayerPlan plan, int index)
{
    /// The most that blended parameters change in a second. Parameters may leap, but the body must not.
    private const float BlendRate = 20;

    /// The fastest that clips of steps are played. A body that moves faster slides its feet.
    private const float MostHaste = 1.6f;

    private readonly StateBehaviour[]?[] _behaviours = new StateBehaviour[plan.States.Length][];
    private readonly float[] _weights = new float[plan.States.Select(state => state.Clips.Length).DefaultIfEmpty().Max()];
    private readonly float[] _weightsBefore = new float[plan.States.Select(state => state.Clips.Length).DefaultIfEmpty().Max()];
    private bool _hasEntered;
    private bool _isFresh = true;
    private Vector2 _blend;

    /// Seconds since the state began.
    private float _seconds;
    private float _secondsBefore;
    private float _delta;

    /// The trigger that plays over the states.
    public ActionPlay Action;

    public LayerPlan Plan => plan;
    public int State { get; private set; }
    public float Progress { get; private set; }

    /// The state's progress one update ago.
    public float Before { get; private set; }

    /// The share of the last step that poses do not show yet: see `Stride`.
    public float Ahead { get; set; }

    /// Whether the nearest cached pose of a loop is good enough, as for one figure of a crowd.
    public bool IsRough { get; set; }

    public StateMoment Moment => plan.States.Length == 0 ? new(default, index, 0) : new(plan.States[State].Name, index, Progress);

    public void Go(int state, float progress, Animator animator)
    {
        if (_hasEntered)
            Tell(animator, static (behaviour, animator, moment) => behaviour.Exited(animator, moment));
        State = state;
        Progress = progress;
        Before = progress;
        _seconds = _secondsBefore = 0;
        _hasEntered = true;
        _isFresh = true;
        Tell(animator, static (behaviour, animator, moment) => behaviour.Entered(animator, moment));
    }

    /// Follows at most one transition, then advances the time. Returns the seconds in which the body should blend into the new state, or
    /// -1.
    public float Advance(float delta, Animator animator, BoundClips clips)
    {
        _delta = delta;
        if (plan.States.Length == 0)
            return -1;
        if (!_hasEntered)
            Go(State, Progress, animator);
        var fade = -1f;
        if (FindWay(animator) is { } way)
        {
            fade = way.Seconds;
            animator.Take(way.When);
            Go(way.To, 0, animator);
        }

        var state = plan.States[State];
        var isFresh = _isFresh;
        _weights.CopyTo(_weightsBefore.AsSpan());
        Weigh(state, animator, clips, delta);
        if (isFresh)
            _weights.CopyTo(_weightsBefore.AsSpan());
        var speed = state.Speed < 0 ? 1 : animator.Value(state.Speed);
        Before = Progress;
        _secondsBefore = _seconds;
        _seconds += delta * speed;
        Progress += Rounds(state, clips, delta, animator.Way) * speed;
        Tell(animator, static (behaviour, animator, moment) => behaviour.Stepped(animator, moment));
        return fade;
    }

    /// Whether a trigger's clip is shown.
    public bool IsActing(BoundClips clips) => ActionMotion(clips) is not null;

    /// Writes the whole pose. Returns false when there is no state, or no clip for it.
    public bool Write(Pose pose, Skeleton skeleton, BoundClips clips)
    {
        if (ActionMotion(clips) is { } action)
        {
            pose.Take(skeleton.Rest);
            action.Write(pose, TimeOfAction(clips));
            return true;
        }

        if (plan.States.Length == 0)
            return false;
        var state = plan.States[State];
        var sum = 0f;
        for (var i = 0; i < state.Clips.Length; i++)
        {
            var weight = Seen(_weightsBefore[i], _weights[i]);
            if (weight <= 0 || clips.Motion(state.FirstClip + i) is not { } motion)
                continue;
            sum += weight;
            var one = sum == weight ? pose : skeleton.OtherScratch;
            var time = TimeIn(state, i, clips);
            if (IsRough && clips.KeptPose(state.FirstClip + i, time) is { } kept)
                one = kept;
            else
            {
                one.Take(skeleton.Rest);
                motion.Write(one, time);
            }
            if (sum != weight)
                pose.Blend(one, weight / sum);
            else if (one != pose)
                pose.Take(one);
        }
        return sum > 0;
    }

    /// Adds the difference between the clips and their first pose.
    public void Add(Pose pose, Skeleton skeleton, BoundClips clips, int[] bones)
    {
        if (ActionMotion(clips) is { } action)
        {
            Add(pose, skeleton, action, TimeOfAction(clips), plan.Layer.Weight, bones);
            return;
        }
        if (plan.States.Length == 0)
            return;
        var state = plan.States[State];
        for (var i = 0; i < state.Clips.Length; i++)
            if (_weights[i] > 0 && clips.Motion(state.FirstClip + i) is { } motion)
                Add(pose, skeleton, motion, TimeIn(state, i, clips), _weights[i] * plan.Layer.Weight, bones);
    }

    /// The clip with the greatest weight, and the time within it.
    public (AnimationClip? Clip, float Time) Strongest(BoundClips clips)
    {
        if (Action.Plan is { Clip: >= 0 } action && !Action.IsHidden && clips.Clip(action.Clip) is { } shown)
            return (shown, Action.Moment(shown));
        if (plan.States.Length == 0 || plan.States[State].Clips.Length == 0)
            return default;
        var clip = clips.Clip(plan.States[State].FirstClip + StrongestClip);
        return clip is null ? default : (clip, TimeIn(plan.States[State], StrongestClip, clips));
    }

    /// Adds the cues of the state's clips for this update. While a trigger plays there are none: the cues then come from its table entry.
    public void AddCues(BoundClips clips, List<Cue> cues)
    {
        if (plan.States.Length == 0 || plan.States[State].Clips.Length == 0 || Action is { Plan: not null, IsHidden: false })
            return;
        if (clips.Clip(plan.States[State].FirstClip + StrongestClip) is { Cues.Count: > 0 } clip)
            clip.AddCues(Before * clip.Length, Progress * clip.Length, cues);
    }

    /// How far the root has moved in this update, in its own space.
    public Place RootStep(BoundClips clips, float delta, Animator animator)
    {
        if (Action is { Plan: { } playing, IsHidden: false })
        {
            var entry = playing.Entry;
            var before = Math.Max(0, Action.Time - delta);
            if (entry.Travel is { } travel)
            {
                var times = playing.TravelTimes < 0 ? 1 : animator.Value(playing.TravelTimes);
                return Between(travel.At(before, entry.Seconds, times), travel.At(Action.Time, entry.Seconds, times));
            }
            if (ActionMotion(clips) is not { } action)
                return Place.Origin;
            var clip = clips.Clip(playing.Clip)!;
            return Between(action.RootAt(Action.MomentAt(before, clip)), action.RootAt(Action.Moment(clip)));
        }

        if (plan.States.Length == 0)
            return Place.Origin;
        var state = plan.States[State];
        var step = Place.Origin;
        for (var i = 0; i < state.Clips.Length; i++)
        {
            if (_weights[i] <= 0 || clips.Motion(state.FirstClip + i) is not { } motion)
                continue;
            var one = RootStep(motion, clips.Clip(state.FirstClip + i)!);
            step = new(
                step.Position + one.Position * _weights[i],
                step.Rotation * Quaternion.Slerp(Quaternion.Identity, one.Rotation, _weights[i])
            );
        }
        return step;
    }

    private int StrongestClip
    {
        get
        {
            var strongest = 0;
            for (var i = 1; i < plan.States[State].Clips.Length; i++)
                if (_weights[i] > _weights[strongest])
                    strongest = i;
            return strongest;
        }
    }

    private ISkeletonMotion? ActionMotion(BoundClips clips) =>
        Action is { Plan: { } playing, IsHidden: false } ? clips.Motion(playing.Clip) : null;

    private static void Add(Pose pose, Skeleton skeleton, ISkeletonMotion motion, float time, float weight, int[] bones)
    {
        var one = skeleton.Scratch;
        one.Take(skeleton.Rest);
        motion.Write(one, time);
        pose.Add(one, skeleton.FirstPoseOf(motion), weight, bones);
    }

    /// The cycles that the state's clips advance in this update: by their common length, or by the distance covered if they are steps.
    private float Rounds(StatePlan state, BoundClips clips, float delta, float way)
    {
        var length = 0f;
        var stride = 0f;
        var share = 0f;
        for (var i = 0; i < state.Clips.Length; i++)
        {
            if (_weights[i] <= 0 || Stands(state, i, clips))
                continue;
            share += _weights[i];
            length += _weights[i] * (clips.Clip(state.FirstClip + i)?.Length ?? 1) / MathF.Max(0.01f, state.Clips[i].Speed);
            if (state.KeepsStep)
                stride += _weights[i] * (clips.Motion(state.FirstClip + i)?.Stride ?? 0);
        }
        var rounds = share > 0 ? delta * share / length : delta;
        return stride > 0 && way >= 0 ? MathF.Min(way / stride, rounds * MostHaste) : rounds;
    }

    private static bool Stands(StatePlan state, int clip, BoundClips clips) =>
        state.KeepsStep && clips.Motion(state.FirstClip + clip) is not { Stride: > 0 };

    private float TimeIn(StatePlan state, int clip, BoundClips clips)
    {
        var shown = clips.Clip(state.FirstClip + clip)!;
        return Stands(state, clip, clips) ? shown.Moment(Seen(_secondsBefore, _seconds)) : TimeOf(shown, Seen(Before, Progress));
    }

    private float TimeOfAction(BoundClips clips) =>
        Action.MomentAt(MathF.Max(0, Action.Time - _delta * Ahead), clips.Clip(Action.Plan!.Clip)!);

    private float Seen(float before, float now) => now + (before - now) * Ahead;

    private static float TimeOf(AnimationClip clip, float progress) => clip.Moment(progress * clip.Length);

    /// How far a clip moves the root. A new loop continues from the end of the last one.
    private Place RootStep(ISkeletonMotion motion, AnimationClip clip)
    {
        var before = motion.RootAt(TimeOf(clip, Before));
        var now = motion.RootAt(TimeOf(clip, Progress));
        if (!clip.Loops || MathF.Floor(Before) == MathF.Floor(Progress))
            return Between(before, now);
        var rest = Between(before, motion.RootAt(clip.Length));
        return new(rest.Position + rest.Rotation * now.Position, rest.Rotation * now.Rotation);
    }

    private static Place Between(Place before, Place now)
    {
        var back = Quaternion.Conjugate(before.Rotation);
        return new(back * (now.Position - before.Position), back * now.Rotation);
    }

    private void Weigh(StatePlan state, Animator animator, BoundClips clips, float delta)
    {
        if (state.Clips.Length == 0)
            return;
        if (state.X < 0 || state.Clips.Length == 1)
        {
            _weights.AsSpan().Clear();
            _weights[0] = 1;
            return;
        }
        var wanted = new Vector2(animator.Value(state.X), state.Y < 0 ? 0 : animator.Value(state.Y));
        _blend = _isFresh ? wanted : _blend + (wanted - _blend) * (1 - MathF.Exp(-delta * BlendRate));
        _isFresh = false;
        for (var i = 0; i < state.Clips.Length; i++)
            _weights[i] = clips.Clip(state.FirstClip + i) is null ? -1 : 0;
        BlendSpace.Weigh(state.Clips, _blend, _weights);
    }

    /// The first transition whose conditions hold. A transition from anywhere to the present state is taken only if a trigger asks for a
    /// new start.
    private TransitionPlan? FindWay(Animator animator)
    {
        foreach (var way in plan.FromAnywhere)
            if (Holds(way, animator))
                return way.To != State || animator.HasFired(way.When) ? way : null;
        foreach (var way in plan.States[State].Transitions)
            if (Holds(way, animator))
                return way;
        return null;
    }

    private bool Holds(TransitionPlan way, Animator animator) => Progress >= way.NotBefore && animator.Hold(way.When);

    private void Tell(Animator animator, Action<StateBehaviour, Animator, StateMoment> news)
    {
        var originals = plan.States[State].Behaviours;
        if (originals.Length == 0)
            return;
        foreach (var behaviour in _behaviours[State] ??= Array.ConvertAll(originals, behaviour => behaviour.OwnCopy()))
        {
            try
            {
                news(behaviour, animator, Moment);
            }
            catch (Exception error)
            {
                Current.Log.Error(error, animator);
            }
        }
    }
}
