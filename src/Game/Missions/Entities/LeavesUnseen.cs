namespace Korrin.Missions;

/// Removes its object as soon as the player cannot see it: outside the picture, or while the game is paused.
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
