using Art.City;
using District = Art.City.District;

namespace Korrin.World;

/// Knows which of the people whom one can meet are out now. Some come only after a deed, or as long as it lasts.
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

    /// Looks who is out now, every now and then.
    public void Tick()
    {
        if (Clock.Now >= _nextLook)
            Look();
    }

    /// Who appears in this place; null where only painted people are.
    public CityCrowdUnitConfiguration? Find(Passerby who) =>
        CanBeMet(who) && _out.TryGetValue(Plan.DistrictAt(who.At.FromAbove), out var kinds) && kinds.Length > 0
            ? kinds[(int)(MathF.Abs(who.At.X * 3.7f + who.At.Z * 5.3f) % kinds.Length)]
            : null;

    public void Dispose()
    {
        foreach (var neighbour in _all.SelectMany(district => district))
            neighbour.Condition?.Dispose();
    }

    /// True for people who have time for heroes: not for those who sit, lean or wait for a green light.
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

        /// Looks again whether they are out.
        public bool HasChanged()
        {
            var before = IsOut;
            IsOut = Condition is not { IsPassed: false };
            return before != IsOut;
        }
    }
}
