namespace Art.Cast;

/// The sum of squared distances to several planes, each with a weight.
internal struct Quadric
{
    private double _xx;
    private double _xy;
    private double _xz;
    private double _x;
    private double _yy;
    private double _yz;
    private double _y;
    private double _zz;
    private double _z;
    private double _one;

    public static Quadric Plane(Vector3 at, Vector3 normal, double weight)
    {
        double x = normal.X;
        double y = normal.Y;
        double z = normal.Z;
        double d = -Vector3.Dot(at, normal);
        return new()
        {
            _xx = x * x * weight,
            _xy = x * y * weight,
            _xz = x * z * weight,
            _x = x * d * weight,
            _yy = y * y * weight,
            _yz = y * z * weight,
            _y = y * d * weight,
            _zz = z * z * weight,
            _z = z * d * weight,
            _one = d * d * weight,
        };
    }

    public static Quadric operator +(in Quadric a, in Quadric b) =>
        new()
        {
            _xx = a._xx + b._xx,
            _xy = a._xy + b._xy,
            _xz = a._xz + b._xz,
            _x = a._x + b._x,
            _yy = a._yy + b._yy,
            _yz = a._yz + b._yz,
            _y = a._y + b._y,
            _zz = a._zz + b._zz,
            _z = a._z + b._z,
            _one = a._one + b._one,
        };

    public readonly float At(Vector3 place)
    {
        double x = place.X;
        double y = place.Y;
        double z = place.Z;
        return (float)(x * (x * _xx + 2 * (y * _xy + z * _xz + _x)) + y * (y * _yy + 2 * (z * _yz + _y)) + z * (z * _zz + 2 * _z) + _one);
    }
}
