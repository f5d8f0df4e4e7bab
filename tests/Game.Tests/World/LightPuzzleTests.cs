namespace Korrin.Tests.World;

public sealed class LightPuzzleTests
{
    [Theory]
    [InlineData(60, true)]
    [InlineData(70, false)]
    [InlineData(120, true)]
    [InlineData(180, true)]
    public void Light_that_falls_too_flat_on_a_glass_is_lost(float degreesFromNormal, bool isReflected)
    {
        var way = Quaternion.About(Vector3.Up, degreesFromNormal) * Vector3.Forward;
        Assert.Equal(
            isReflected,
            ProjectilePuzzleUtility.IsWallContact(
                way,
                Vector3.Forward,
                new ProjectilePuzzleConfig { ProjectilePrefab = null!, PlatformsLayerMask = default }.WallDotThreshold
            )
        );
        if (!isReflected)
            return;
        var reflected = ProjectilePuzzleUtility.Reflect(way with { Y = 0.3f }, Vector3.Forward);
        Assert.True(Vector3.Distance(way with { Z = -way.Z }, reflected) < 0.1f && reflected.Y == 0, $"{reflected}");
    }

    [Fact]
    public void A_stretch_meets_a_ball_also_when_both_its_ends_are_outside()
    {
        Assert.True(ProjectilePuzzleUtility.SegmentIntersectsSphere(new(-5, 0.3f, 0), new(5, 0.3f, 0), Vector3.Zero, 0.35f));
        Assert.False(ProjectilePuzzleUtility.SegmentIntersectsSphere(new(-5, 0, 0), new(-1, 0, 0), Vector3.Zero, 0.35f));
        Assert.True(ProjectilePuzzleUtility.SegmentIntersectsSphere(Vector3.Zero, Vector3.Zero, Vector3.Zero, 0.35f));
    }
}
