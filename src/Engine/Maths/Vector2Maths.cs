namespace Engine.Maths;

/// Methods that are called on Vector2 itself or on a value. On the ground, x stands for x and y for z.
public static class Vector2Maths
{
    extension(Vector2)
    {
        public static Vector2 MoveTowards(Vector2 current, Vector2 target, float step)
        {
            var way = target - current;
            var length = way.Length();
            return length <= step || length == 0 ? target : current + way * (step / length);
        }

        public static Vector2 Blend(Vector2 from, Vector2 to, float share) => from + (to - from) * share.Clamped01;

        /// The angle between two directions, unsigned, in degrees; 0 when one of them is zero.
        public static float Angle(Vector2 one, Vector2 other) => Vector3.Angle(new(one, 0), new(other, 0));
    }

    extension(Vector2 vector)
    {
        /// The direction with a length of 1; zero when the vector is too short.
        public Vector2 Normalized => vector.HasLength ? vector / vector.Length() : Vector2.Zero;

        /// Whether the vector is longer than a rounding error.
        public bool HasLength => vector.Length() > 1e-5f;

        /// The same step on the ground: (x, 0, y).
        public Vector3 OnGround => new(vector.X, 0, vector.Y);
    }
}
