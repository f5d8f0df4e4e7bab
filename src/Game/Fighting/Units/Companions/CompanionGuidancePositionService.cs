/*
 * Keeps the player's possible goals in one list in the order of registration. Both searches read
 * it from the front, so the next goal moves up when the earliest one is unregistered.
 */
namespace Korrin.Units;

public enum PositionDefinitionType
{
    Mission = 0,
    Riddle = 1,
}

public sealed record PositionDefinition(PositionDefinitionType Type, Vector3 Position);

/// Provides the player's next goal.
public interface ICompanionGuidancePositionService
{
    bool HasPosition { get; }
    void Register(PositionDefinition position);
    void Unregister(PositionDefinition position);

    /// The goal that was added first.
    PositionDefinition? Find();

    /// The first added goal of that type.
    PositionDefinition? Find(PositionDefinitionType type);
}

public sealed class CompanionGuidancePositionService : ICompanionGuidancePositionService
{
    private readonly List<PositionDefinition> _positions = [];

    public bool HasPosition => _positions.Count > 0;

    public void Register(PositionDefinition position)
    {
        // Records compare by value: a goal with the same type and position is not added twice, and
        // a single `Unregister` with an equal record removes it.
        if (!_positions.Contains(position))
            _positions.Add(position);
    }

    public void Unregister(PositionDefinition position) => _positions.Remove(position);

    public PositionDefinition? Find() => _positions.Count > 0 ? _positions[0] : null;

    public PositionDefinition? Find(PositionDefinitionType type) => _positions.Find(position => position.Type == type);
}
