/*
 * Builds a tinted box for each world area found at the moment of enabling and destroys the boxes
 * on disabling. Areas that appear or move in between aren't followed.
 */
namespace Korrin.Cheats;

/// Shows the named areas of the city as boxes, each in the colour that belongs to its name.
public sealed class WorldAreaDrawer : SceneComponent
{
    private const float Opacity = 0.35f;

    private readonly List<SceneObject> _boxes = [];

    public required Material Surface { get; init; }

    protected override void OnEnabled()
    {
        foreach (var area in Scenes.FindAll<BoxWorldArea>())
        {
            var box = new SceneObject($"Area {area.Id}");
            box.Transform.Position = area.Transform.Position;
            var renderer = box.Add(
                new MeshRenderer { Mesh = MeshBuilderUtility.CreateCube(area.Size.X, area.Size.Y, area.Size.Z), Materials = [Surface] }
            );
            // Set on the renderer, not on the material, which all boxes share.
            renderer.Overrides.Set("Color", ColorUtil.GetColor(area.Id.ToString(), 0.6f, 0.9f, 0.8f, 1, Opacity));
            _boxes.Add(box);
        }
    }

    protected override void OnDisabled()
    {
        // The boxes are created without a parent, so they have to be removed one by one.
        foreach (var box in _boxes)
            box.Destroy();
        _boxes.Clear();
    }
}
