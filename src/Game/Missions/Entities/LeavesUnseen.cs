namespace Korrin.Missions;

/// Goes as soon as nobody sees it: outside the picture, or behind a window.
public sealed class LeavesUnseen : SceneComponent
{
    protected override void OnFrame()
    {
        if (Clock.Scale != 0 && FindAll<Renderer>(In.Children).Any(renderer => renderer.IsVisible))
            return;
        if (Find<IUnit>() is { IsExist: true } unit)
            unit.DestroyUnit();
        else
            SceneObject.Destroy();
    }
}
