namespace Engine.UI;

/// Fades out everything behind its object on the same canvas while the object fades in. The world stays visible.
public sealed class UiCurtain : SceneComponent
{
    internal override void BeginWork() => GetOrAdd<UiBox>().Curtain = this;

    internal override void EndWork()
    {
        if (Find<UiBox>() is { } box && box.Curtain == this)
            box.Curtain = null;
    }
}
