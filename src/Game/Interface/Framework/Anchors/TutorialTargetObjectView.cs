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

/// The widgets that lessons know, by their tags. A later one takes the place of an earlier one.
public sealed class TutorialObjects
{
    private readonly Dictionary<string, SceneObject> _tutorialObjects = [];

    /// Told when a widget that matters to lessons has come or gone.
    public event Action? Changed;

    public void Register(string tag, SceneObject tutorialObject) => _tutorialObjects[tag] = tutorialObject;

    public SceneObject? Find(string tag) => _tutorialObjects.GetValueOrDefault(tag);

    public void TellChange() => Changed?.Invoke();
}

/// A widget that lessons know.
public sealed class TutorialTargetObjectView : SceneComponent
{
    private const int DefaultLayer = 0;
    private const int UpLayer = 5;

    private TutorialObjects? _tutorialObjects;
    private TutorialTargetObjectView? _dearer;

    /// Left out for one of many: those are found by what they show.
    public TutorialTargetObjectTag TutorialTargetObjectTag { get; init; }

    /// What lessons point at, instead of the component's own object.
    public SceneObject? PointedObject { get; init; }

    /// Draws attention to the widget.
    public ClipPlayer? Animation { get; init; }

    /// Lessons are judged anew when the widget comes or goes.
    public bool NotifyOnEnable { get; init; }

    /// Lets the widget shine through the shade over all else.
    public Canvas? Canvas { get; init; }

    /// Does the same for less: as long as it can be pressed, lessons point at it instead.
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

    /// Raises the widget above the shade. Whoever follows the lesson can't pay by mistake for what he gets here for less.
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
