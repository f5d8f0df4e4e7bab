namespace Engine.Maths;

/// Methods that are called on Vector3 itself or on a value. Left-handed: x right, y up, z forward. Angles are degrees.
public static class Vector3Maths
{
    private const float ShortestLength = 1e-5f;
    private const float SameWithinSquared = 9.99999944e-11f;

    extension(Vector3)
    {
        public static Vector3 Up => new(0, 1, 0);
        public static Vector3 Down => new(0, -1, 0);
        public static Vector3 Forward => new(0, 0, 1);
        public static Vector3 Right => new(1, 0, 0);

        public static Vector3 MoveTowards(Vector3 current, Vector3 target, float step)
        {
            var way = target - current;
            var length = way.Length();
            return length <= step || length == 0 ? target : current + way * (step / length);
        }

        /// Turns towards the target's direction and changes to its length, each by at most the given step.
        public static Vector3 TurnTowards(Vector3 current, Vector3 target, float degrees, float length = 0)
        {
            var from = current.Length();
            var to = target.Length();
            if (from <= ShortestLength || to <= ShortestLength)
                return Vector3.MoveTowards(current, target, length);
            var angle = Vector3.Angle(current, target);
            var direction = angle <= degrees ? target / to : Vector3.Arc(current / from, target / to, degrees / angle);
            return direction * float.MoveTowards(from, to, length);
        }

        public static Vector3 Blend(Vector3 from, Vector3 to, float share) => from + (to - from) * share.Clamped01;

        /// The direction at a share of the arc between two others.
        public static Vector3 Arc(Vector3 from, Vector3 to, float share)
        {
            share = share.Clamped01;
            var start = from.Length();
            var end = to.Length();
            if (start <= ShortestLength || end <= ShortestLength)
                return Vector3.Blend(from, to, share);
            var turn = Quaternion.Slerp(Quaternion.Identity, Quaternion.Between(from, to), share);
            return turn * (from / start) * (start + (end - start) * share);
        }

        /// Moves towards a target, critically damped: it arrives in about the given time, without overshoot.
        public static Vector3 Smooth(Vector3 current, Vector3 target, ref Vector3 speed, float time, float delta)
        {
            if (delta <= 0)
                return current;
            var (pull, decay) = Damping.Of(time, delta);
            var distance = current - target;
            var push = (speed + pull * distance) * delta;
            speed = (speed - pull * push) * decay;
            var next = target + (distance + push) * decay;
            if (Vector3.Dot(target - current, next - target) <= 0)
                return next;
            speed = Vector3.Zero;
            return target;
        }

        /// The angle between two directions, without sign; 0 when one of them is zero.
        public static float Angle(Vector3 one, Vector3 other)
        {
            var lengths = MathF.Sqrt(one.LengthSquared() * other.LengthSquared());
            return lengths < 1e-15f ? 0 : float.Degrees(MathF.Acos(Math.Clamp(Vector3.Dot(one, other) / lengths, -1, 1)));
        }

        /// The angle from one direction to another: positive is clockwise, seen against the axis.
        public static float Angle(Vector3 from, Vector3 to, Vector3 about) =>
            Vector3.Dot(about, Vector3.Cross(from, to)) < 0 ? -Vector3.Angle(from, to) : Vector3.Angle(from, to);
    }

    extension(Vector3 vector)
    {
        /// The direction with a length of 1; zero when the vector is too short.
        public Vector3 Normalized => vector.HasLength ? vector / vector.Length() : Vector3.Zero;

        /// Whether the vector is longer than a rounding error.
        public bool HasLength => vector.Length() > ShortestLength;

        /// Whether two vectors are equal except for rounding.
        public bool IsNear(Vector3 other) => (vector - other).LengthSquared() < SameWithinSquared;

        /// The vector without its height.
        public Vector3 Flat => vector with { Y = 0 };

        /// The vector as seen from above: (x, z).
        public Vector2 FromAbove => new(vector.X, vector.Z);

        /// The vector's part along a direction.
        public Vector3 Along(Vector3 direction) =>
            direction.HasLength ? direction * (Vector3.Dot(vector, direction) / direction.LengthSquared()) : Vector3.Zero;

        /// The vector without its part along a direction.
        public Vector3 Without(Vector3 direction) => vector - vector.Along(direction);

        /// The vector, shortened to a length if it is longer.
        public Vector3 AtMost(float length) => vector.LengthSquared() > length * length ? vector.Normalized * length : vector;

        /// The heading: clockwise from forward, seen from above, 0 to 360.
        public float Heading
        {
            get
            {
                var degrees = float.Degrees(MathF.Atan2(vector.X, vector.Z));
                return degrees < 0 ? degrees + 360 : degrees;
            }
        }

        /// The vector turned about the vertical, clockwise seen from above.
        public Vector3 Turned(float degrees)
        {
            var (sin, cos) = MathF.SinCos(float.Radians(degrees));
            return new(vector.X * cos + vector.Z * sin, vector.Y, vector.Z * cos - vector.X * sin);
        }
    }
}
