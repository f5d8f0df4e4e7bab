namespace Korrin.Units.CoreUnit.Skills;

/// In which order the skills of a button are tried.
public sealed record SkillUsageSequence
{
    private List<ActiveSkillModel>? _sequence;

    public string SkillFamily { get; init; } = "";

    /// Groups of skills that are tried first. The skills of a group are used in turn.
    public IReadOnlyList<RandomSkillsSequence> RandomSequence { get; init; } = [];

    public IReadOnlyList<ActiveSkillModel> Sequence
    {
        get => RandomSequence.Count == 0 ? field : _sequence ??= [.. RandomSequence.SelectMany(group => group.Skills), .. field];
        init;
    } = [];

    /// Moves on to another skill of the group after one of them was used.
    public void SkillExecuted(ActiveSkillModel model)
    {
        if (RandomSequence.FirstOrDefault(group => group.Skills.Contains(model)) is not { } group)
            return;
        group.Turn();
        _sequence = null;
    }

    /// The order is shuffled once and then repeated.
    public sealed record RandomSkillsSequence
    {
        private List<ActiveSkillModel>? _skills;

        public IReadOnlyList<ActiveSkillModel> Sequence { get; init; } = [];

        internal List<ActiveSkillModel> Skills
        {
            get
            {
                if (_skills is null)
                    (_skills = [.. Sequence]).Shuffle();
                return _skills;
            }
        }

        internal void Turn()
        {
            var last = Skills[^1];
            Skills.RemoveAt(Skills.Count - 1);
            Skills.Insert(0, last);
        }
    }
}
