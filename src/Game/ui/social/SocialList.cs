namespace Torvane;

/// <summary>People who belong to no group. The list is asked for anew when one of its buttons has worked.</summary>
public abstract partial class SocialList : UISocialGroup<UISocialCharacter>
{
    public override int GetSocialId() => 1;

    public override int GetMaxMemberAmount() => 0;

    public override bool IsLeader(string characterId) => false;

    public override bool CanKick(string characterId) => false;

    /// <summary>What changes the list: of the panel itself and of each row.</summary>
    protected abstract AuthoredEvent[] ChangesBy(UISocialCharacter row);

    protected abstract AuthoredEvent[] OwnChanges { get; }

    protected abstract void AskAgain();

    protected void ShowList(List<SocialCharacterData>? people)
    {
        if (people is null || !this.Exists())
            return;
        ShowMembers(people);
        memberListEmptyObject?.SetActive(people.Count == 0);
    }

    protected override void FillMember(UISocialCharacter row, SocialCharacterData member)
    {
        base.FillMember(row, member);
        Listen(ChangesBy(row));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Listen(OwnChanges);
        AskAgain();
    }

    private void Listen(AuthoredEvent[] changes)
    {
        foreach (var change in changes)
            change.AddOnce(AskAgain);
    }
}
