using Newtonsoft.Json;

namespace Korrin.Session.Tutorial;

/// What a lesson in a window can point at.
public enum TutorialTargetObjectTag
{
    None,
    HeroesButton,
    HeroLevelUpButton,
    SkillLevelUpButton,
    FreeLessonButton,
    SkillSlot,
    HeroesScreen,
    SkillDetailsView,
    MainScreen,
    HeroSlot,
    HeroesScreenBackButton,
    HeroChangeSlot,
    SkillView,
    HeroSkillTree,
    GadgetSkillTree,
    GadgetDetailsView,
    GadgetView,
    GadgetSelectView,
    GadgetUpgradeButton,
    GadgetLevelUpButton,
    GadgetSlot,
    GadgetEquipButton,
    SkinSelectView,
    SkinView,
    SkinScreen,
    SkinSlot,
    ProgressionButton,
    ProgressionScreen,
    ProgressionScreenBackButton,
    ProgressionReward,
    ProgressionHeaderButton,
    HeroSpinnerChangeSlot,
    BattlePassButton,
    BattlePassScreen,
    BattlePassReward,
}

/// The widgets that lessons can point at, by their tags. A later widget replaces an earlier one with the same tag.
public sealed class TutorialObjects
{
    private readonly Dictionary<string, SceneObject> _tutorialObjects = [];

    /// Raised when a widget that matters to lessons was shown or hidden.
    public event Action? Changed;

    public void Register(string tag, SceneObject tutorialObject) => _tutorialObjects[tag] = tutorialObject;

    public SceneObject? Find(string tag) => _tutorialObjects.GetValueOrDefault(tag);

    public void TellChange() => Changed?.Invoke();
}

/// A widget that lessons can point at.
public sealed class TutorialTargetObjectView : SceneComponent
{
    private const int DefaultLayer = 0;
    private const int UpLayer = 5;

    private TutorialObjects? _tutorialObjects;
    private TutorialTargetObjectView? _dearer;

    /// Not set for widgets that come in many copies: lessons find those by their content.
    public TutorialTargetObjectTag TutorialTargetObjectTag { get; init; }

    /// The object that lessons point at, instead of the component's own.
    public SceneObject? PointedObject { get; init; }

    /// Draws attention to the widget.
    public ClipPlayer? Animation { get; init; }

    /// Lessons check their conditions again when the widget is shown or hidden.
    public bool NotifyOnEnable { get; init; }

    /// The canvas that is drawn above the shade while a lesson points at the widget.
    public Canvas? Canvas { get; init; }

    /// A button for the same purchase at a lower price. While it can be pressed, lessons point at it instead.
    public TutorialTargetObjectView? Cheaper { get; init; }

    public SceneObject Target => PointedObject ?? SceneObject;

    /// Whether a lesson's arrow stands beside it.
    [JsonIgnore]
    public bool IsPointedAt { get; private set; }

    public void Construct(TutorialObjects tutorialObjects)
    {
        _tutorialObjects = tutorialObjects;
        if (TutorialTargetObjectTag != TutorialTargetObjectTag.None)
            tutorialObjects.Register(TutorialTargetObjectTag.ToString(), SceneObject);
    }

    public void PlayAnimation()
    {
        IsPointedAt = true;
        Animation?.Play();
    }

    public void StopAnimation()
    {
        IsPointedAt = false;
        Animation?.Show(0);
    }

    /// Draws the widget above the shade. The dearer button beside it is disabled meanwhile, so that the player can't pay more by mistake.
    public void LayerChange(bool value)
    {
        _dearer?.Get<Button>().IsInteractive = !value;
        if (Canvas is not null)
        {
            Canvas.HasOwnOrder = value;
            Canvas.Order = value ? UpLayer : DefaultLayer;
        }
    }

    protected override void OnCreated() => Cheaper?._dearer = this;

    protected override void OnEnabled() => Tell();

    protected override void OnDisabled() => Tell();

    private void Tell()
    {
        StopAnimation();
        if (NotifyOnEnable)
            _tutorialObjects?.TellChange();
    }
}
