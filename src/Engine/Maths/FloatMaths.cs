namespace Engine.Maths;

/// Methods that are called on float itself, as in `float.MoveTowards(…)`. Angles are in degrees.
public static class FloatMaths
{
    extension(float)
    {
        /// Moves by a step, but not beyond the target.
        public static float MoveTowards(float current, float target, float step) =>
            MathF.Abs(target - current) <= step ? target : current + MathF.Sign(target - current) * step;

        /// Like Lerp, but with the share clamped to 0 to 1.
        public static float Blend(float from, float to, float share) => from + (to - from) * share.Clamped01;

        /// The place of a value between two others, 0 to 1; 0 when they are the same.
        public static float Share(float from, float to, float value) => from == to ? 0 : ((value - from) / (to - from)).Clamped01;

        /// Moves towards a target, critically damped: it arrives in about the given time, without overshoot.
        public static float Smooth(float current, float target, ref float speed, float time, float delta)
        {
            if (delta <= 0)
                return current;
            var (pull, decay) = Damping.Of(time, delta);
            var distance = current - target;
            var push = (speed + pull * distance) * delta;
            speed = (speed - pull * push) * decay;
            var next = target + (distance + push) * decay;
            if (target - current > 0 != next > target)
                return next;
            speed = 0;
            return target;
        }

        /// Whether two numbers are equal except for rounding.
        public static bool Near(float one, float other) =>
            MathF.Abs(one - other) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(one), MathF.Abs(other)), float.Epsilon * 8);

        /// The same angle between -180 and 180.
        public static float WrapAngle(float angle)
        {
            angle %= 360;
            return angle > 180 ? angle - 360
                : angle < -180 ? angle + 360
                : angle;
        }

        /// The shortest turn from one angle to another, -180 to 180.
        public static float AngleBetween(float from, float to) => float.WrapAngle(to - from);

        public static float Radians(float degrees) => degrees * (MathF.PI / 180);

        public static float Degrees(float radians) => radians * (180 / MathF.PI);
    }

    extension(float value)
    {
        /// The number, clamped to 0 to 1.
        public float Clamped01 => Math.Clamp(value, 0, 1);
    }
}
