namespace Engine.Maths;

/// Methods that are called on Quaternion itself or on a value. Angles are degrees; a positive turn about up is clockwise seen from above.
public static class QuaternionMaths
{
    extension(Quaternion)
    {
        /// The rotation around z, then x, then y.
        public static Quaternion Angles(float x, float y, float z) =>
            Quaternion.CreateFromYawPitchRoll(float.Radians(y), float.Radians(x), float.Radians(z));

        public static Quaternion Angles(Vector3 angles) => Quaternion.Angles(angles.X, angles.Y, angles.Z);

        public static Quaternion About(Vector3 axis, float degrees) =>
            axis.HasLength ? Quaternion.CreateFromAxisAngle(axis.Normalized, float.Radians(degrees)) : Quaternion.Identity;

        /// The rotation that looks along a direction; no rotation for a zero direction.
        public static Quaternion Look(Vector3 forward) => Quaternion.Look(forward, Vector3.Up);

        public static Quaternion Look(Vector3 forward, Vector3 up)
        {
            if (!forward.HasLength)
                return Quaternion.Identity;
            var z = forward.Normalized;
            var x = Vector3.Cross(up, z);
            if (!x.HasLength)
                return Quaternion.Between(Vector3.Forward, z);
            x = x.Normalized;
            var y = Vector3.Cross(z, x);
            return Quaternion.CreateFromRotationMatrix(new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
        }

        /// The shortest rotation from one direction to another.
        public static Quaternion Between(Vector3 from, Vector3 to)
        {
            if (!from.HasLength || !to.HasLength)
                return Quaternion.Identity;
            var one = from.Normalized;
            var other = to.Normalized;
            var dot = Vector3.Dot(one, other);
            if (dot > -0.999999f)
                return Quaternion.Normalize(new Quaternion(Vector3.Cross(one, other), 1 + dot));
            // Opposite directions have no shortest rotation. Whoever turns round stays upright.
            var upright = MathF.Abs(one.Y) < 0.9f ? Vector3.Up : Vector3.Right;
            return Quaternion.CreateFromAxisAngle((upright - one * Vector3.Dot(upright, one)).Normalized, MathF.PI);
        }

        public static Quaternion TurnTowards(Quaternion current, Quaternion target, float degrees)
        {
            if (MathF.Abs(Quaternion.Dot(current, target)) > 0.999999f)
                return target;
            var angle = Quaternion.Angle(current, target);
            return angle <= degrees ? target : Quaternion.Slerp(current, target, degrees / angle);
        }

        public static float Angle(Quaternion one, Quaternion other) =>
            float.Degrees(2 * MathF.Acos(Math.Min(1, MathF.Abs(Quaternion.Dot(one, other)))));

        public static Vector3 operator *(Quaternion rotation, Vector3 vector) => Vector3.Transform(vector, rotation);
    }

    extension(Quaternion rotation)
    {
        /// The angles as data store them: x, y and z from 0 to 360.
        public Vector3 ToAngles()
        {
            var forward = rotation * Vector3.Forward;
            var x = MathF.Asin(Math.Clamp(-forward.Y, -1, 1));
            float y;
            float z;
            if (MathF.Abs(forward.Y) > 0.99999f)
            {
                // When looking straight up or down, heading and roll cannot be told apart. All of the turn is stored as the heading.
                var right = rotation * Vector3.Right;
                y = MathF.Atan2(-right.Z, right.X);
                z = 0;
            }
            else
            {
                y = MathF.Atan2(forward.X, forward.Z);
                z = MathF.Atan2((rotation * Vector3.Right).Y, (rotation * Vector3.Up).Y);
            }
            return new(Positive(x), Positive(y), Positive(z));

            static float Positive(float radians)
            {
                var degrees = float.Degrees(radians);
                return degrees < 0 ? degrees + 360 : degrees;
            }
        }
    }
}
