namespace Torvane;

/// <summary>Takes on whatever the player may have, so that nobody has to be asked for it.</summary>
public partial class VYDUICharacterQuests : UICharacterQuests
{
    // Of quests that end each other, none is asked for twice.
    private readonly HashSet<int> asked = [];

    public override void UpdateData()
    {
        if (GameInstance.PlayingCharacterEntity is { } player)
        {
            foreach (var quest in GameInstance.Quests.Values)
            {
                if (player.IndexOfQuest(quest.DataId) < 0 && quest.CanReceiveQuest(player) && asked.Add(quest.DataId))
                    player.CallServerAddQuest(quest.DataId);
            }
        }
        base.UpdateData();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        asked.Clear();
    }
}
