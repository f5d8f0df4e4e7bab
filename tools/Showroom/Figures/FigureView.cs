namespace Korrin.Showroom;

internal static class FigureView
{
    public static void Open(Options options) => throw new Engine.Desktop.DesktopException($"For now the showroom only draws pictures of {options.Figures[0]}: add --picture FILE.");
}
