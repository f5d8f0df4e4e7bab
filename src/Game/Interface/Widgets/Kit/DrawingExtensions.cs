/*
 * Blends and weighs colours, and moves, shrinks or cuts rectangles by returning new values. Y
 * grows upwards here, so the top edge is at Max.Y.
 */
namespace Korrin.UI;

/// Shared steps for drawing widgets.
internal static class DrawingExtensions
{
    extension(Color color)
    {
        // Keeps this colour's own alpha, so a blend toward a transparent colour does not fade it.
        public Color Toward(Color other, float share) => Color.Blend(color, other, share) with { A = color.A };

        // Green weighs most: pure green gives 0.59 and is not dark, pure red gives 0.3 and is.
        public bool IsDark => color.R * 0.3f + color.G * 0.59f + color.B * 0.11f < 0.45f;
    }

    extension(Rect area)
    {
        public Rect Move(float x, float y) => new(area.Min + new Vector2(x, y), area.Max + new Vector2(x, y));

        public Rect Shrink(float by) => area.Shrink(by, by);

        // Takes the amount from each side, so the width falls by twice x. Negative amounts widen
        // the area.
        public Rect Shrink(float x, float y) => new(area.Min + new Vector2(x, y), area.Max - new Vector2(x, y));

        public Rect TakeLeft(float width) => area with { Max = new(area.Min.X + width, area.Max.Y) };

        public Rect TakeRight(float width) => area with { Min = new(area.Max.X - width, area.Min.Y) };

        public Rect TakeTop(float height) => area with { Min = new(area.Min.X, area.Max.Y - height) };

        public Rect TakeBottom(float height) => area with { Max = new(area.Max.X, area.Min.Y + height) };

        /// Shifts the area sideways, so that its slanted edges stay parallel to those of the panel.
        public Rect On(Rect panel) => area.Move((area.Center.Y - panel.Center.Y) * Theme.Slant, 0);
    }
}
