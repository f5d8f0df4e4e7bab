namespace Korrin.Units.CoreUnit.Skills;

/// The line between a wand and its target.
public sealed class SpellLine(Material material, float width, Gradient? colors = null, int pointsCount = 2, Curve? heightCurve = null)
{
    private readonly Ribbon _line = new SceneObject("Spell Line").Add(
        new Ribbon
        {
            Materials = [material],
            Colors = colors,
            Width = width,
        }
    );

    public void Draw(Vector3 from, Vector3 to)
    {
        _line.Count = pointsCount;
        for (var i = 0; i < pointsCount; i++)
        {
            var share = i / (pointsCount - 1f);
            _line.SetPoint(i, Vector3.Blend(from, to, share) + Vector3.Up * (heightCurve?.At(share) ?? 0));
        }
    }

    public void Remove() => _line.SceneObject.Destroy();
}
