using System.Globalization;

namespace Korrin.UI;

/// Fills texts with numbered parameters.
public static class LocalizeExtensions
{
    private static readonly string[] Params = ["Param1", "Param2", "Param3", "Param4"];

    /// Takes at most four parameters; further ones have no name and are left out.
    public static void SetTermWithParams(this LocalizedLabel localize, string term, params ReadOnlySpan<object> localizedParams)
    {
        for (var i = 0; i < Math.Min(localizedParams.Length, Params.Length); i++)
            localize.SetParameter(Params[i], Convert.ToString(localizedParams[i], CultureInfo.CurrentCulture) ?? "");
        localize.Term = term;
    }

    /// Shows the text of a term. A string that is no term is shown as it is.
    public static void SetTermOrRawText(this LocalizedLabel localize, string? termOrText)
    {
        var isTerm = termOrText is { Length: > 0 } && Texts.Find(termOrText) is not null;
        localize.Term = isTerm ? termOrText! : "";
        if (!isTerm && localize.Find<Label>() is { } label)
            label.Text = termOrText ?? "";
    }
}
