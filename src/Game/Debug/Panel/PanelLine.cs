namespace Korrin.Cheats;

/// A line of the list: a heading, an option, or something to choose for one.
public readonly record struct PanelLine(string Text, PanelOption? Option = null, object? Choice = null);
