/*
 * Maps tags to objects, so that a lesson can find its targets. SkillTutorialTargetObjectView
 * enters its object in Construct, moves it when its tag changes and takes it out in OnGone. One
 * tag can stand for several objects, which stay in the order of their registration.
 */
namespace Korrin.Session.Tutorial;

/// The things that tutorials point at, by their tags.
public interface ITutorialTargetObjectRegistry
{
    void RegisterTargetObject(string targetObjectTag, SceneObject target);
    void UnregisterTargetObject(string targetObjectTag, SceneObject target);
    IReadOnlyList<SceneObject> FindTargetObjects(string targetObjectTag);
}

public sealed class TutorialTargetObjectRegistry : ITutorialTargetObjectRegistry
{
    private readonly Dictionary<string, List<SceneObject>> _tutorialTargetObjects = [];

    public void RegisterTargetObject(string targetObjectTag, SceneObject target)
    {
        if (!_tutorialTargetObjects.TryGetValue(targetObjectTag, out var targets))
            _tutorialTargetObjects[targetObjectTag] = targets = [];
        targets.Add(target);
    }

    /// <summary>
    /// An unknown tag is ignored. A list that becomes empty stays under its tag and is used again.
    /// </summary>
    public void UnregisterTargetObject(string targetObjectTag, SceneObject target) =>
        _tutorialTargetObjects.GetValueOrDefault(targetObjectTag)?.Remove(target);

    /// <summary>
    /// For a known tag this is the live list and not a copy: registering a target under that tag
    /// while going through it makes the enumeration throw.
    /// </summary>
    public IReadOnlyList<SceneObject> FindTargetObjects(string targetObjectTag) =>
        _tutorialTargetObjects.GetValueOrDefault(targetObjectTag) ?? [];

    public IEnumerable<(string Tag, SceneObject Target)> GetTargetObjects() =>
        _tutorialTargetObjects.SelectMany(entry => entry.Value.Select(target => (entry.Key, target)));
}

/// Registers its object as a target for tutorials. Buttons change their tag with their skill.
public sealed class SkillTutorialTargetObjectView : SceneComponent
{
    private ITutorialTargetObjectRegistry? _tutorialTargetObjectRegistry;

    public string TutorialTargetObjectTag
    {
        get;
        set
        {
            if (field == value)
                return;
            // Has to come before the field changes, because the registry holds the object under
            // the old tag. Before Construct there is no registry, and the setter only stores the
            // tag.
            _tutorialTargetObjectRegistry?.UnregisterTargetObject(field, SceneObject);
            field = value;
            _tutorialTargetObjectRegistry?.RegisterTargetObject(field, SceneObject);
        }
    } = "";

    public void Construct(ITutorialTargetObjectRegistry registry)
    {
        _tutorialTargetObjectRegistry = registry;
        registry.RegisterTargetObject(TutorialTargetObjectTag, SceneObject);
    }

    protected override void OnGone() => _tutorialTargetObjectRegistry?.UnregisterTargetObject(TutorialTargetObjectTag, SceneObject);
}
