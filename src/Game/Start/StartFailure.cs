using Korrin.UI;

namespace Korrin.Infrastructure;

/// The explanations for players when the game can't start.
public static class StartFailure
{
    private const string Window = "UI/StartFailurePopup";

    /// Seconds for which the message that the game is open already stays, before this second window closes.
    private const float ReadingTime = 12;

    /// The term of the explanation, and the file that it names.
    public static (string Term, string File) ReasonOf(Exception error) =>
        error switch
        {
            ValuesException { Fault: ValuesFault.InUse } => ("news/StartInUse", ""),
            ValuesException closed => ("news/StartClosed", closed.File),
            AssetException broken => ("news/StartBroken", broken.Path),
            { InnerException: { } cause } => ReasonOf(cause),
            _ => Assets.Missing.FirstOrDefault() is { } gone ? ("news/StartBroken", gone) : ("news/StartFailure", ""),
        };

    /// Shows the reason when not even the first state can begin. It needs only the look and the texts of one window.
    public static void Show(Exception error)
    {
        MadeAssets.AddTo(Assets);
        GameFont.Use();
        Texts.Language = new LanguageController().GetCurrentLanguage();
        Graphics.ShowsWorld = false;
        var screen = new SceneObject("Interface");
        screen.Add(new Canvas());
        var view = Assets.Load<SceneObject>(Window).Copy(screen.Transform).Get<StartFailurePopupView>();
        var model = new StartFailurePopupViewModel { Reason = { Value = ReasonOf(error) } };
        model.Quit.AddListener(App.Quit);
        view.Bind(model);
        view.SceneObject.IsActive = true;
        view.MakeVisible();
        if (error is ValuesException { Fault: ValuesFault.InUse })
            view.StartRoutine(LeaveLater());
    }

    private static Routine LeaveLater()
    {
        yield return Wait.RealSeconds(ReadingTime);
        App.Quit();
    }
}
