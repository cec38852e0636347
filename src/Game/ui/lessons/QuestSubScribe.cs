/*
 * Attaches this instance's handler to the static kill event, removing it before adding so that
 * repeated subscribing leaves it attached once; the event holds the instance until it
 * unsubscribes.
 */
namespace Torvane;

/// <summary>Hears of the player's kills for one quest.</summary>
public class QuestSubScribe(Quest quest)
{
    public Quest quest = quest;

    public void SubscribeQuestKillProgress()
    {
        BasePlayerCharacterEntity.KillMonster -= OnProgressKillMonster;
        BasePlayerCharacterEntity.KillMonster += OnProgressKillMonster;
    }

    public void UnSubscribeQuestKillProgress() => BasePlayerCharacterEntity.KillMonster -= OnProgressKillMonster;

    private void OnProgressKillMonster(BaseMonsterCharacterEntity monster, int count) { }
}
