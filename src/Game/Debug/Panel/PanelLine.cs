namespace Korrin.Cheats;

/// A line of the list: a heading, an option, or a choice for an option.
public readonly record struct PanelLine(string Text, PanelOption? Option = null, object? Choice = null);
