namespace Korrin.Units.Animation;

/// Parts of a skin that come and go.
public enum AvatarMeshElement
{
    None = 0,
    Web = 1,
    Glider = 2,
    Shield = 3,
    Tentacles = 4,
    WindTrails = 5,
}
