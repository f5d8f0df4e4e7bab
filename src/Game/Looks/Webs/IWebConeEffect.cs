namespace Korrin.Visuals;

/// The splayed end of a strand, where it sticks.
public interface IWebConeEffect
{
    /// Metres that it reaches back along the strand.
    float Height { get; }
    float AnimationDuration { get; }
    void SetPosition(Vector3 position, Vector3 lookDirection);
    void SpawnAnimation();
    void DespawnAnimation(float duration);
    void SetAlpha(float alpha);
}
