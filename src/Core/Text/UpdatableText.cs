namespace DefaultUtils;

/// A label that shows a term, or numbers in a pattern such as "{0} s".
public sealed record UpdatableText
{
    public Label? Text { get; init; }
    public string Pattern { get; init; } = "";

    /// The term; when it has a text, that is shown as it is.
    public string Frase { get; init; } = "";

    public void Update(params object?[] args)
    {
        if (!Text.IsAlive)
            return;
        Text.Text = Translated ?? (Pattern.Length > 0 ? string.Format(Pattern, args) : args[0]?.ToString() ?? "");
    }

    private string? Translated => Frase.Length > 0 ? Texts.Find(Frase) : null;
}
