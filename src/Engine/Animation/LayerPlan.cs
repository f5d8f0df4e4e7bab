namespace Engine.Animation;

/// A layer, prepared for playing.
internal sealed class LayerPlan
{
    public LayerPlan(AnimatorLayer layer, GraphPlan graph)
    {
        Layer = layer;
        FromAnywhere = Ready(layer.FromAnywhere);
        States =
        [
            .. layer.States.Select(state => new StatePlan
            {
                Name = state.Name,
                Clips = [.. state.Clips],
                FirstClip = Add(state.Clips),
                X = state.BlendBy.Count > 0 ? graph.IndexOf(state.BlendBy[0]) : -1,
                Y = state.BlendBy.Count > 1 ? graph.IndexOf(state.BlendBy[1]) : -1,
                Speed = state.SpeedBy is null ? -1 : graph.IndexOf(state.SpeedBy),
                KeepsStep = state.KeepsStep,
                Transitions = Ready(state.Transitions),
                Behaviours = [.. state.Behaviours],
            }),
        ];

        int Add(IReadOnlyList<BlendedClip> clips)
        {
            var first = graph.ClipCount;
            foreach (var clip in clips)
                graph.AddClip(clip.Clip);
            return first;
        }

        TransitionPlan[] Ready(IReadOnlyList<AnimatorTransition> transitions) =>
            [
                .. transitions.Select(transition => new TransitionPlan(
                    StateNamed(transition.To),
                    graph.Read(transition.When),
                    transition.Seconds,
                    transition.NotBefore
                )),
            ];
    }

    public AnimatorLayer Layer { get; }
    public StatePlan[] States { get; }
    public TransitionPlan[] FromAnywhere { get; }

    public int Find(NameId state) => Array.FindIndex(States, known => known.Name == state);

    private int StateNamed(string name)
    {
        for (var i = 0; i < Layer.States.Count; i++)
            if (Layer.States[i].Name == name)
                return i;
        throw new ArgumentException($"The layer '{Layer.Name}' has no state '{name}'.");
    }
}

internal readonly record struct TransitionPlan(int To, Condition[] When, float Seconds, float NotBefore);
