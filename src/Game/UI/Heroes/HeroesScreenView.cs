using Art.Cast;
using Korrin.Visuals;

namespace Korrin.UI;

public sealed class HeroesScreenView : ScreenViewBase<HeroesScreenViewModel>
{
    public required Button BackButton { get; init; }
    public required PreviewCharacterView CharacterView { get; init; }
    public required CharacterSelectView CharacterSetView { get; init; }
    public required SkillTreeView CharacterSkillTreeView { get; init; }

    protected override void OnBind(HeroesScreenViewModel model)
    {
        CharacterView.Bind(model.PreviewCharacterViewModel);
        CharacterSetView.Bind(model.CharacterSelectViewModel);
        CharacterSkillTreeView.Bind(model.CharacterSkillTreeViewModel);
        OnClick(BackButton, model.Back);
    }

    protected override void OnUnbind()
    {
        CharacterView.Unbind();
        CharacterSetView.Unbind();
        CharacterSkillTreeView.Unbind();
    }
}

/// The chosen hero, large, before a field of their colour.
public sealed class PreviewCharacterView : ComponentViewBase<PreviewCharacterViewModel>
{
    private static readonly Sitting Proud = new() { Clip = "Idle", Eye = new(-1.5f, 1.15f, 6.4f), Target = new(0, 0.96f, 0), FieldOfView = 18, Size = 1024, Outline = 0.0042f, Rim = Color.Hex("#FFF3D0") };

    public required Picture Figure { get; init; }
    public required LocalizedLabel NameLabel { get; init; }
    public required LocalizedLabel DescriptionLabel { get; init; }

    protected override void OnBind(PreviewCharacterViewModel model)
    {
        Follow(model.CharacterId, Show);
        Follow(model.Name, name => NameLabel.SetTermOrRawText(name));
        Follow(model.Description, text => DescriptionLabel.SetTermOrRawText(text));
    }

    private void Show(string hero)
    {
        if (Assets.Find<Costume>($"Cast/Heroes/{hero}") is { } costume) Figure.Sprite = Portraits.Of(costume, Proud);
    }
}
