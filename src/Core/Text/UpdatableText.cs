namespace DefaultUtils;

/// A label that shows a term, or numbers in a pattern such as "{0} s".
public sealed record UpdatableText
{
    public Label? Text { get; init; }
    public string Pattern { get; init; } = "";

    /// A term of the texts. What it stands for in the player's language is shown as it is, without the pattern.
    public string Frase { get; init; } = "";

    public void Update(params object?[] args)
    {
        if (!Text.IsAlive)
            return;
        Text.Text = Translated ?? (Pattern.Length > 0 ? string.Format(Pattern, args) : args[0]?.ToString() ?? "");
    }

    private string? Translated => Frase.Length > 0 ? Texts.Find(Frase) : null;
}
