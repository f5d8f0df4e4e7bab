namespace Engine.UI;

/// Hides what lies behind its object on the same canvas, which fades as the object comes in. The world stays.
public sealed class UiCurtain : SceneComponent
{
    internal override void BeginWork() => GetOrAdd<UiBox>().Curtain = this;

    internal override void EndWork()
    {
        if (Find<UiBox>() is { } box && box.Curtain == this)
            box.Curtain = null;
    }
}
