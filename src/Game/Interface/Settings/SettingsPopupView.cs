namespace Korrin.UI;

public sealed class SettingsPopupView : PopupViewBase<SettingsPopupViewModel>
{
    /// Units from one row to the next.
    private const float RowStep = 88;

    private Vector2 _panelSize;
    private SecondPress _restart = null!;
    private SecondPress _quit = null!;

    public required SceneObject ViewRoot { get; init; }
    public required SceneObject LanguagesViewRoot { get; init; }
    public required Button BackBtn { get; init; }
    public required Button ShowPrivacyPolicyBtn { get; init; }
    public required Button RestartMissionButton { get; init; }
    public required Button QuitButton { get; init; }
    public required SettingsToggleView SoundsToggleView { get; init; }
    public required SettingsToggleView MusicToggleView { get; init; }
    public required SettingsToggleView VibroToggleView { get; init; }

    /// The row for the gamepad's vibration, below all others. The panel gets higher while it is shown.
    public required SceneObject RumbleRow { get; init; }
    public required UiBox Panel { get; init; }
    public required SettingsToggleView FullScreenToggleView { get; init; }
    public required SettingsToggleView HeroesPartyToggleView { get; init; }
    public required SettingsToggleView AutoBattleToggleView { get; init; }
    public required SceneObject GraphicToggleView { get; init; }

    /// One button for the automatic choice, then one for each level, in the order of the levels.
    public List<Button> QualityButtons { get; init; } = [];
    public required SelectLanguagePanelView LanguageSelector { get; init; }
    public required Button ShowLanguagesView { get; init; }
    public required Button HideLanguagesView { get; init; }
    public required Label VersionLabel { get; init; }
    public required SliderView UnitSpeed { get; init; }
    public required SliderView CameraSpeed { get; init; }
    public required Button FacebookButton { get; init; }
    public required Button InstagramButton { get; init; }
    public required Button TelegramButton { get; init; }
    public required Button DiscordButton { get; init; }
    public required Label PlayerNickname { get; init; }

    protected override void OnPrepared()
    {
        _panelSize = Panel.Size;
        _restart = Asking(RestartMissionButton, "settings/Restart", "settings/RestartSure");
        _quit = Asking(QuitButton, "settings/Quit", "settings/QuitSure");
    }

    protected override void OnBind(SettingsPopupViewModel model)
    {
        Follow(model.Version, version => VersionLabel.Text = version);
        Follow(model.CurrentLanguage, language => ShowLanguagesView.Get<ButtonFace>().Text = language);
        Follow(model.QualityLevel, MarkQuality);
        Follow(model.IsQualityLevelEnabled, isEnabled => GraphicToggleView.IsActive = isEnabled);

        Follow(
            model.HasRumble,
            hasRumble =>
            {
                RumbleRow.IsActive = hasRumble;
                Panel.Size = _panelSize with { Y = _panelSize.Y + (hasRumble ? RowStep : 0) };
            }
        );
        Follow(model.HasPrivacyPolicy, hasPage => ShowPrivacyPolicyBtn.SceneObject.IsActive = hasPage);

        OnClick(
            BackBtn,
            () =>
            {
                if (LanguagesViewRoot.IsActive)
                    LeaveLanguages();
                else
                    model.Back.Execute();
            }
        );
        OnClick(ShowPrivacyPolicyBtn, model.ShowPrivacyPolicy);
        OnClick(
            RestartMissionButton,
            () =>
            {
                if (_restart.Press())
                    model.RestartMission.Execute();
            }
        );
        OnClick(
            QuitButton,
            () =>
            {
                if (_quit.Press())
                    model.Quit.Execute();
            }
        );
        OnClick(FacebookButton, model.OpenFacebookUrl);
        OnClick(InstagramButton, model.OpenInstagramUrl);
        OnClick(TelegramButton, model.OpenTelegramUrl);
        OnClick(DiscordButton, model.OpenDiscordUrl);
        OnClick(ShowLanguagesView, EnterLanguages);
        OnClick(
            HideLanguagesView,
            () =>
            {
                model.HideLanguagesView.Execute();
                LeaveLanguages();
            }
        );
        for (var i = 0; i < QualityButtons.Count; i++)
        {
            var level = LevelOf(i);
            OnClick(QualityButtons[i], () => model.SetQualityLevel.Execute(level));
        }

        Show(SoundsToggleView, model.SoundsToggle);
        Show(MusicToggleView, model.MusicToggle);
        Show(VibroToggleView, model.VibroToggle);
        Show(FullScreenToggleView, model.FullScreenToggle);
        Show(HeroesPartyToggleView, model.HeroesPartyToggle);
        Show(AutoBattleToggleView, model.AutoBattleToggle);
        Show(LanguageSelector, model.LanguageSelector);
        Show(UnitSpeed, model.MoveSpeedScale);
        Show(CameraSpeed, model.CameraSensitivityScale);
        PlayerNickname.Text = model.PlayerNickname;
    }

    protected override void OnDisabled()
    {
        ShowLanguages(false);
        _restart.Forget();
        _quit.Forget();
    }

    protected override void OnFrame()
    {
        _restart.Update();
        _quit.Update();
    }

    /// Shows the question for the second press on the button itself.
    private static SecondPress Asking(Button button, string term, string question) =>
        new(
            button,
            isAsking =>
            {
                var face = button.Get<ButtonFace>();
                (face.Text, face.Ink) = isAsking ? (question, Theme.Danger) : (term, Theme.Panel);
            }
        );

    /// If a widget has the focus, it moves to the present language.
    private void EnterLanguages()
    {
        ShowLanguages(true);
        if (Ui.Focus is not null)
            Ui.Focus = FocusStart.Within(LanguageSelector.ListParent.SceneObject);
    }

    /// If a widget has the focus, it moves back to the button that opened the list.
    private void LeaveLanguages()
    {
        ShowLanguages(false);
        if (Ui.Focus is not null)
            Ui.Focus = ShowLanguagesView.SceneObject;
    }

    private void ShowLanguages(bool areShown)
    {
        LanguagesViewRoot.IsActive = areShown;
        ViewRoot.IsActive = !areShown;
    }

    private void MarkQuality(int level)
    {
        for (var i = 0; i < QualityButtons.Count; i++)
            QualityButtons[i].Find<TabFace>()?.IsOpen = LevelOf(i) == level;
    }

    private static int LevelOf(int button) => button + SettingsPopupViewModel.Automatic;
}
