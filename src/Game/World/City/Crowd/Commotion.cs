namespace Korrin.World;

/// The hero's situation, as the crowd sees it.
public readonly record struct Commotion(Vector3 Place, bool HasHero, bool IsFight, double CalmSince, bool IsNight)
{
    private const float Applause = 7; // seconds

    public bool IsWon(double now) => HasHero && !IsFight && now - CalmSince < Applause;
}
