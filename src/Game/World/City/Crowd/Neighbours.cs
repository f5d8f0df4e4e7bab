using Art.City;
using District = Art.City.District;

namespace Korrin.World;

/// Knows which of the city's characters are present now. Some appear only after a certain deed, or while its effect lasts.
public sealed class Neighbours : IDisposable
{
    private const float SecondsBetweenLooks = 1;

    private readonly ILookup<District, Neighbour> _all;
    private readonly Dictionary<District, CityCrowdUnitConfiguration[]> _out = [];
    private double _nextLook;

    public Neighbours(IReadOnlyList<CityCrowdUnitConfiguration> kinds, IConditionFactory conditions)
    {
        _all = kinds
            .Select(kind => new Neighbour(kind, kind.SpawnCondition is { } condition ? conditions.Create(condition) : null))
            .ToLookup(neighbour => neighbour.Kind.District);
        Look();
    }

    /// Checks from time to time which characters are present.
    public void Tick()
    {
        if (Clock.Now >= _nextLook)
            Look();
    }

    /// The character who appears at this place; null if it stays a pedestrian of the scenery.
    public CityCrowdUnitConfiguration? Find(Passerby who) =>
        CanBeMet(who) && _out.TryGetValue(Plan.DistrictAt(who.At.FromAbove), out var kinds) && kinds.Length > 0
            ? kinds[(int)(MathF.Abs(who.At.X * 3.7f + who.At.Z * 5.3f) % kinds.Length)]
            : null;

    public void Dispose()
    {
        foreach (var neighbour in _all.SelectMany(district => district))
            neighbour.Condition?.Dispose();
    }

    /// True for people who can be replaced by a real character: not for those who sit, lean or wait at a traffic light.
    private static bool CanBeMet(Passerby who) => who.Pastime is Pastime.Walk or Pastime.Stand or Pastime.Chat;

    private void Look()
    {
        _nextLook = Clock.Now + SecondsBetweenLooks;
        foreach (var district in _all)
        {
            var isChanged = false;
            foreach (var neighbour in district)
                isChanged |= neighbour.HasChanged();
            if (isChanged)
                _out[district.Key] = [.. district.Where(neighbour => neighbour.IsOut).Select(neighbour => neighbour.Kind)];
        }
    }

    private sealed record Neighbour(CityCrowdUnitConfiguration Kind, ICondition? Condition)
    {
        public bool IsOut { get; private set; }

        /// Checks the condition again; true if the result has changed.
        public bool HasChanged()
        {
            var before = IsOut;
            IsOut = Condition is not { IsPassed: false };
            return before != IsOut;
        }
    }
}
