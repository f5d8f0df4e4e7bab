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

    /// A guest joins the squad; anybody else who is lent takes its place.
    public void Lend(object lender, TemporaryCharacterContent hero, IReadOnlyList<TemporarySkillContent> skills, bool isGuest = false)
    {
        var loan = new Loan(hero, skills, isGuest);
        _loans.Ask(lender, loan);
        Give(loan);
    }

    public void TakeBack(object lender)
    {
        var present = _loans.Value;
        if (!_loans.TakeBack(lender) || _loans.Value == present)
            return;
        if (squad.SelectedMember.CharacterId is var played && played != present!.Hero.CharacterId)
            Heroes.OwnCharacter = played; // the player has changed from the guest to another hero
        characterSkillService.RemoveAllTemporary();
        characterService.RemoveAllTemporary();
        squad.RemoveAllTemporary();
        BringOwnBack();
        if (_loans.Value is { } left)
            Give(left);
    }

    /// Call it before another hero has a turn. A player who quits meanwhile begins the next session with the own hero.
    public void KeepOwn() => Heroes.OwnCharacter ??= squad.SelectedMember.CharacterId;

    /// Call it when the player has changed heroes. Beside a guest, the next session begins with the latest own hero.
    public void Choose(CharacterId hero)
    {
        if (squad.HasTemporaryCharacter && !characterService.IsTemporaryCharacter(hero))
            Heroes.OwnCharacter = hero;
    }

    /// Returns to the own hero, unless another one is lent at the moment.
    public void BringOwnBack()
    {
        if (Heroes.OwnCharacter is { } own && squad.TrySelectMember(own) != SelectSquadHeroResponse.MemberNotExist)
            Heroes.OwnCharacter = null;
    }

    private void Give(Loan loan)
    {
        KeepOwn();
        var friends = squad
            .Members.Select(member => member.CharacterId)
            .Where(hero => !characterService.IsTemporaryCharacter(hero))
            .ToList();
        contentService.TryApplyContent(loan.Hero);
        contentService.ApplyContent(loan.Skills);
        squad.TrySelectMember(loan.Hero.CharacterId);
        if (loan.IsGuest)
            friends.ForEach(friend => squad.TryAddMember(friend));
    }

    private sealed record Loan(TemporaryCharacterContent Hero, IReadOnlyList<TemporarySkillContent> Skills, bool IsGuest);
}
