using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>How the others of the player's party are, at a glance.</summary>
public sealed class PartyMembers : Component
{
    // With the room between all that stands below each other.
    private const float AboveNews = 8;

    [Authored] private UISocialCharacter row = null!;
    [Authored] private Transform container = null!;

    private readonly List<UISocialCharacter> rows = [];

    protected override void OnEnabled()
    {
        Show(default, GameInstance.JoinedParty);
        ClientPartyActions.onNotifyPartyUpdated += Show;
    }

    protected override void OnDisabled() => ClientPartyActions.onNotifyPartyUpdated -= Show;

    // The server tells of everybody once a second.
    private void Show(UpdatePartyMessage.UpdateType type, PartyData? party)
    {
        var count = 0;
        SocialCharacterData[] members = [];
        party?.GetSortedMembers(out members);
        foreach (var member in members)
        {
            if (string.IsNullOrEmpty(member.id) || member.id == GameInstance.PlayingCharacter?.Id)
                continue;
            if (count == rows.Count)
                rows.Add(row.Copy(container.GameObject));
            rows[count].GameObject.SetActive(true);
            rows[count].Subject = member.id;
            rows[count++].Data = member;
        }
        Get<ColumnLayout>()!.Padding = new Margins(0, 0, 0, count > 0 ? AboveNews : 0);
        for (; count < rows.Count; count++)
            rows[count].GameObject.SetActive(false);
    }
}
