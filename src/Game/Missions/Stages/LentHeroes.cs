namespace Korrin.Session;

/// Heroes whom missions and offers lend to the player. If several do, the player has the latest one, and each lender takes back only the
/// own.
public sealed class LentHeroes(
    IContentService contentService,
    IHeroesSquadService squad,
    ICharacterService characterService,
    ICharacterSkillService characterSkillService,
    IGameStateStorage gameStateStorage
)
{
    private readonly Requests<Loan?> _loans = new(null);

    private CharacterSetState Heroes => gameStateStorage.Get().CharacterSet;

    public void Lend(object lender, TemporaryCharacterContent hero, IReadOnlyList<TemporarySkillContent> skills)
    {
        var loan = new Loan(hero, skills);
        _loans.Ask(lender, loan);
        Give(loan);
    }

    public void TakeBack(object lender)
    {
        var present = _loans.Value;
        if (!_loans.TakeBack(lender) || _loans.Value == present)
            return;
        characterSkillService.RemoveAllTemporary();
        characterService.RemoveAllTemporary();
        squad.RemoveAllTemporary();
        BringOwnBack();
        if (_loans.Value is { } left)
            Give(left);
    }

    /// Call it before another hero has a turn. A player who quits meanwhile begins the next session with the own hero.
    public void KeepOwn() => Heroes.OwnCharacter ??= squad.SelectedMember.CharacterId;

    /// Returns to the own hero, unless another one is lent at the moment.
    public void BringOwnBack()
    {
        if (Heroes.OwnCharacter is { } own && squad.TrySelectMember(own) != SelectSquadHeroResponse.MemberNotExist)
            Heroes.OwnCharacter = null;
    }

    private void Give(Loan loan)
    {
        KeepOwn();
        contentService.TryApplyContent(loan.Hero);
        contentService.ApplyContent(loan.Skills);
        squad.TrySelectMember(loan.Hero.CharacterId);
    }

    private sealed record Loan(TemporaryCharacterContent Hero, IReadOnlyList<TemporarySkillContent> Skills);
}
