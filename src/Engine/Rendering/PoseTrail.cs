namespace Engine.Rendering;

/// An object's places after the last two updates. Pictures are drawn between them.
internal struct PoseTrail
{
    /// Metres in one update. An object that moves farther was set elsewhere, and is not drawn in between.
    public const float LongestStep = 4;

    private Place _before;
    private Place _now;

    /// The real place of an object with a `Stride`, which is drawn elsewhere.
    private Place _real;
    private bool _glides;
    private Vector3 _scale;
    private int _version;
    private bool _isResting;
    private Matrix4x4 _resting;

    /// Stores the object's present place. Call it after each update.
    public void Take(Transform transform)
    {
        var version = transform.Version;
        if (version == _version && !_glides)
        {
            if (_isResting)
                return;
            _isResting = true;
            _before = _now;
            _resting = At(1);
            return;
        }
        _before = _now;
        _real = transform.Place;
        _glides = transform.Stride is { Glides: true };
        _now = transform.SeenPlace;
        _scale = transform.Scale;
        if (_version == 0 || Vector3.DistanceSquared(_before.Position, _now.Position) > LongestStep * LongestStep)
            _before = _now;
        _version = version;
        _isResting = false;
    }

    /// Whether a place is stored. The first picture of a new object may come before its first update.
    public readonly bool IsKnown => _version != 0;
    public readonly Vector3 Scale => _scale;

    public readonly Place PlaceAt(float share) =>
        new(Vector3.Lerp(_before.Position, _now.Position, share), Quaternion.Lerp(_before.Rotation, _now.Rotation, share));

    public readonly Matrix4x4 At(float share)
    {
        if (_isResting && share != 1)
            return _resting;
        var place = PlaceAt(share);
        return Compose(place, _scale);
    }

    /// The transformation from the object's place after the last update to the place where the picture shows it.
    public readonly Matrix4x4 BackAt(float share)
    {
        if (_isResting || share >= 1 && !_glides)
            return Matrix4x4.Identity;
        var to = PlaceAt(share);
        var turn = to.Rotation * Quaternion.Conjugate(_real.Rotation);
        return Compose(new(to.Position - Vector3.Transform(_real.Position, turn), turn), Vector3.One);
    }

    public static Matrix4x4 Compose(Place place, Vector3 scale)
    {
        var matrix = Matrix4x4.CreateFromQuaternion(place.Rotation);
        return new(
            matrix.M11 * scale.X,
            matrix.M12 * scale.X,
            matrix.M13 * scale.X,
            0,
            matrix.M21 * scale.Y,
            matrix.M22 * scale.Y,
            matrix.M23 * scale.Y,
            0,
            matrix.M31 * scale.Z,
            matrix.M32 * scale.Z,
            matrix.M33 * scale.Z,
            0,
            place.Position.X,
            place.Position.Y,
            place.Position.Z,
            1
        );
    }
}
