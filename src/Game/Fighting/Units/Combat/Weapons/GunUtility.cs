namespace Korrin.Units.CoreUnit.Combat;

public static class GunUtility
{
    /// A random direction around the aim. At the given distance it lies within a square whose side is twice the radius.
    public static Vector3 GetSpread(Vector3 spawnDirection, float spreadRadius, float distance)
    {
        var dice = RandomServiceProvider.GetDefault();
        var aside = new Vector3(dice.Range(-spreadRadius, spreadRadius), dice.Range(-spreadRadius, spreadRadius), 0);
        var ahead = spawnDirection * (distance > 0 ? distance : 1);
        return (ahead + Quaternion.Look(ahead) * aside).Normalized;
    }
}
