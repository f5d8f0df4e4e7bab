/*
 * Announces a skill of a hero and can send its icon flying to a button. OnBind ties the model's
 * properties to the widgets and PlayFlyIconAnimation to FlyToButton, which copies the icon holder,
 * moves and scales the copy, destroys it and then calls OnComplete. _flying keeps the newest copy,
 * so that a new flight or the end of the view can remove it.
 */
using R3;

namespace Korrin.UI;

/// Where a new skill's icon flies to, and what is called when it arrives.
public readonly record struct SkillIconFlyTargets(Vector3 ButtonWorldPos, Action? OnComplete);

/// A hero can do something new. Name and title are terms.
public sealed class UnlockSkillScreenViewModel : LastingGiftViewModel
{
    public ReactiveProperty<string> SkillId { get; } = new("");
    public ReactiveProperty<Sprite?> SkillIcon { get; } = new();
    public ReactiveProperty<string> SkillName { get; } = new("");
    public ReactiveProperty<string> Title { get; } = new("");

    /// The hero who can do it: the term of the name, and the face.
    public ReactiveProperty<(string Name, Sprite? Face)> Owner { get; } = new(("", null));
    public INotifyCommand<SkillIconFlyTargets> PlayFlyIconAnimation { get; } = new NotifyCommand<SkillIconFlyTargets>();
}

public sealed class UnlockSkillScreenView : PopupViewBase<UnlockSkillScreenViewModel>
{
    private const string Parameter = "Param1";

    /// <summary>
    /// Not cleared when a flight ends by itself, so it can hold a destroyed object; StopFlight
    /// checks IsAlive for that reason.
    /// </summary>
    private SceneObject? _flying;

    public float FlyToButtonDuration { get; init; } = 0.45f;
    public float FlyIconSizeMultiplier { get; init; } = 0.6f;
    /// <summary>
    /// A share of the flight size: with 0.6 and 0.15 the icon swells to 0.6 * 1.15 = 0.69 on
    /// arrival and goes back to 0.6.
    /// </summary>
    public float PunchScaleStrength { get; init; } = 0.15f;
    /// <summary>
    /// Seconds for swelling and shrinking together; each takes half.
    /// </summary>
    public float PunchScaleDuration { get; init; } = 0.15f;
    public required Button Button { get; init; }
    public required Picture SkillIcon { get; init; }
    public required LocalizedLabel SkillName { get; init; }
    public required LocalizedLabel Title { get; init; }
    public required SceneObject SkillIconHolder { get; init; }
    public required LocalizedLabel Owner { get; init; }
    public required Picture OwnerFace { get; init; }

    protected override void OnBind(UnlockSkillScreenViewModel model)
    {
        Follow(model.SkillIcon, icon => SkillIcon.Sprite = icon);
        Follow(model.SkillName, name => SkillName.SetTermOrRawText(name));
        Follow(model.Title, text => Title.SetTermOrRawText(text));
        Follow(
            model.Owner,
            owner =>
            {
                Owner.SetParameter(Parameter, Texts.Get(owner.Name));
                OwnerFace.Sprite = owner.Face;
            }
        );
        Obey(model.PlayFlyIconAnimation, FlyToButton);
        Follow(model.CanClose, canClose => Button.SceneObject.IsActive = canClose);
        OnClick(Button, model.Close);
    }

    protected override void OnGone()
    {
        StopFlight();
        base.OnGone();
    }

    private void StopFlight()
    {
        if (_flying is { IsAlive: true } flying)
            flying.Destroy();
        _flying = null;
    }

    /// A copy of the icon flies over all other windows, because this one is gone by then.
    private void FlyToButton(SkillIconFlyTargets target)
    {
        // Vector3.Zero counts as no target: nothing flies, OnComplete is not called, and a flight
        // already under way goes on.
        if (target.ButtonWorldPos == Vector3.Zero)
            return;
        StopFlight();
        // Read first, because the copy gets the canvas as its parent and has to start where the
        // icon stands.
        var from = SkillIconHolder.Transform.Position;
        var flying = _flying = SkillIconHolder.Copy(Get<Canvas>(In.Parents).Transform);
        flying.Transform.Position = from;
        var size = new Vector3(FlyIconSizeMultiplier);
        Tween
            .InTurn(
                Tween.Together(
                    Tween.Move(flying.Transform, target.ButtonWorldPos, FlyToButtonDuration).With(Ease.QuadInOut),
                    Tween.Scale(flying.Transform, size, FlyToButtonDuration).With(Ease.QuadInOut)
                ),
                Tween.Scale(flying.Transform, size * (1 + PunchScaleStrength), PunchScaleDuration / 2),
                Tween.Scale(flying.Transform, size, PunchScaleDuration / 2),
                Tween.Call(() =>
                {
                    // Destroyed first, so that the copy is no longer in use when OnComplete runs.
                    // The local variable is needed because _flying may hold a newer copy by then.
                    flying.Destroy();
                    target.OnComplete?.Invoke();
                })
            )
            .InRealTime();
    }
}
