namespace Engine.Animation;

/// Where one animator is in one layer.
internal sealed class LayerPlay(LayerPlan plan, int index)
{
    private readonly StateBehaviour[]?[] _behaviours = new StateBehaviour[plan.States.Length][];
    private readonly float[] _weights = new float[plan.States.Select(state => state.Clips.Length).DefaultIfEmpty().Max()];
    private bool _hasEntered;

    /// What a trigger plays over the states.
    public ActionPlay Action;

    public LayerPlan Plan => plan;
    public int State { get; private set; }
    public float Progress { get; private set; }
    /// The progress one update ago.
    public float Before { get; private set; }
    public ReadOnlySpan<float> Weights => _weights;
    /// Bones that it moves, in the skeleton's order.
    public int[] Bones { get; set; } = [];

    public StateMoment Moment => plan.States.Length == 0 ? new(default, index, 0) : new(plan.States[State].Name, index, Progress);

    public void Go(int state, float progress, Animator animator)
    {
        if (_hasEntered) Tell(animator, static (behaviour, animator, moment) => behaviour.Exited(animator, moment));
        (State, Progress, Before, _hasEntered) = (state, progress, progress, true);
        Tell(animator, static (behaviour, animator, moment) => behaviour.Entered(animator, moment));
    }

    /// Follows at most one transition, then goes on in time. Answers the seconds in which the body should flow into the new state, or -1.
    public float Advance(float delta, Animator animator, BoundClips clips)
    {
        if (plan.States.Length == 0) return -1;
        if (!_hasEntered) Go(State, Progress, animator);
        var fade = -1f;
        if ((FindWay(plan.FromAnywhere, animator) ?? FindWay(plan.States[State].Transitions, animator)) is { } way)
        {
            fade = way.Seconds;
            animator.Take(way.When);
            Go(way.To, 0, animator);
        }

        var state = plan.States[State];
        Weigh(state, animator);
        var length = 0f;
        for (var i = 0; i < state.Clips.Length; i++)
            if (_weights[i] > 0) length += _weights[i] * (clips.Clip(state.FirstClip + i)?.Length ?? 1) / MathF.Max(0.01f, state.Clips[i].Speed);
        var speed = state.Speed < 0 ? 1 : animator.Value(state.Speed);
        Before = Progress;
        Progress += delta * speed / (length > 0 ? length : 1);
        Tell(animator, static (behaviour, animator, moment) => behaviour.Stepped(animator, moment));
        return fade;
    }

    private void Weigh(StatePlan state, Animator animator)
    {
        if (state.Clips.Length == 0) return;
        if (state.X < 0 || state.Clips.Length == 1)
        {
            _weights.AsSpan().Clear();
            _weights[0] = 1;
            return;
        }
        BlendSpace.Weigh(state.Clips, new(animator.Value(state.X), state.Y < 0 ? 0 : animator.Value(state.Y)), _weights);
    }

    private TransitionPlan? FindWay(TransitionPlan[] ways, Animator animator)
    {
        foreach (var way in ways)
        {
            if (Progress < way.NotBefore || !animator.Hold(way.When)) continue;
            // From anywhere leads back to the same state only when a trigger asks for it.
            if (way.To != State || animator.HasFired(way.When)) return way;
        }
        return null;
    }

    private void Tell(Animator animator, Action<StateBehaviour, Animator, StateMoment> news)
    {
        var originals = plan.States[State].Behaviours;
        if (originals.Length == 0) return;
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
