namespace Korrin.Camera;

/// Three orbits as a designer sets them. Orbits that are only being tried out are kept in the preferences instead.
public sealed class ThirdPersonCameraConfig : IThirdPersonCameraConfig, IEquatable<ThirdPersonCameraConfig>
{
    private Orbit _top;
    private Orbit _middle;
    private Orbit _bottom;

    public bool LoadConfigsFromPrefs { get; init; }

    public Orbit TopOrbit
    {
        get => Read("topOrbit", _top);
        set => Write("topOrbit", ref _top, value);
    }
    public Orbit MiddleOrbit
    {
        get => Read("middleOrbit", _middle);
        set => Write("middleOrbit", ref _middle, value);
    }
    public Orbit BottomOrbit
    {
        get => Read("bottomOrbit", _bottom);
        set => Write("bottomOrbit", ref _bottom, value);
    }

    /// The copy never touches the preferences.
    public IThirdPersonCameraConfig Clone() =>
        new ThirdPersonCameraConfig
        {
            _top = _top,
            _middle = _middle,
            _bottom = _bottom,
        };

    public bool Equals(ThirdPersonCameraConfig? other) =>
        other is not null && (_top, _middle, _bottom) == (other.TopOrbit, other.MiddleOrbit, other.BottomOrbit);

    public override bool Equals(object? other) => Equals(other as ThirdPersonCameraConfig);

    public override int GetHashCode() => HashCode.Combine(_top, _middle, _bottom);

    public override string ToString()
    {
        return $"top{Tell(TopOrbit)} mid{Tell(MiddleOrbit)} bot{Tell(BottomOrbit)}";

        static string Tell(Orbit orbit) => $"(h:{orbit.Height} r:{orbit.Radius})";
    }

    private Orbit Read(string key, Orbit own) =>
        !LoadConfigsFromPrefs
            ? own
            : new(Preferences.Secret.Get($"Camera{key}_height", own.Height), Preferences.Secret.Get($"Camera{key}_radius", own.Radius));

    private void Write(string key, ref Orbit own, Orbit value)
    {
        if (!LoadConfigsFromPrefs)
        {
            own = value;
            return;
        }
        Preferences.Secret.Set($"Camera{key}_height", value.Height);
        Preferences.Secret.Set($"Camera{key}_radius", value.Radius);
    }
}
