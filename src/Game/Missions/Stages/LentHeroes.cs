namespace Korrin.Session;

/// Heroes whom missions and offers lend to the player. If several do, the player has the latest one, and each lender takes back only the
/// own.
public sealed class LentHeroes(
    IContentService contentService,
    IHeroesSquadService squad,
    ICharacterService characterService,
    ICharacterSkillService characterSkillService
)
{
    private readonly Requests<Loan?> _loans = new(null);

    /// The player's own hero from before the first loan.
    private CharacterId? _own;

    public void Lend(object lender, TemporaryCharacterContent hero, IReadOnlyList<TemporarySkillContent> skills)
    {
        if (_loans.Value is null)
            _own = squad.SelectedMember.CharacterId;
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
        squad.TrySelectMember(_own!);
        if (_loans.Value is { } left)
            Give(left);
    }

    private void Give(Loan loan)
    {
        contentService.TryApplyContent(loan.Hero);
        contentService.ApplyContent(loan.Skills);
        squad.TrySelectMember(loan.Hero.CharacterId);
    }

    private sealed record Loan(TemporaryCharacterContent Hero, IReadOnlyList<TemporarySkillContent> Skills);
}
