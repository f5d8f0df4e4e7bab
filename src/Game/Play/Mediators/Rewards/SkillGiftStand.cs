namespace Korrin.UI.ViewMediators;

/// Shows today's skill gift on a stand, demonstrated by a hero who can learn it, for the picture on the card.
public sealed class SkillGiftStand(
    IProgressionRewardUnitStandFactory standFactory,
    ICharacterProvider characterProvider,
    HeroModels heroModels,
    SkillFilms films
)
{
    private static readonly GameObjectAssetId Template = new("World/Stands/ProgressionRewardUnitStand");

    private IProgressionRewardUnitStand? _stand;
    private SkillId? _skill;

    /// The live picture; null for skills that only improve others, and while the hero is being prepared.
    public Sprite? Show(SkillId skill)
    {
        if (skill != _skill)
            PutUp(skill);
        return _stand?.Picture.CurrentValue;
    }

    public void Clear()
    {
        _stand?.Kill();
        _stand = null;
        _skill = null;
    }

    private void PutUp(SkillId skill)
    {
        Clear();
        _skill = skill;
        if (characterProvider.Find(skill) is not { } hero || films.Of(hero.Id, skill) is not { } film)
            return;
        var (preset, skin, worn) = heroModels.Of(hero);
        _stand = standFactory.Spawn(Template, new Frame());
        _stand.SetCharacter(preset, skin, worn);
        _stand.Play(film);
    }

    /// Wide enough for the movements of arms and legs.
    private sealed record Frame : IProgressionUnitStandVisualInfo
    {
        public int Level => 0;
        public Vector3 CameraOffset => Vector3.Zero;
        public Quaternion PlayerRotation => Quaternion.Identity;
        public float CameraFOV => 17;
    }
}
