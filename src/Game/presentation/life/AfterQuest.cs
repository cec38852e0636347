namespace Torvane;

/// <summary>
/// What the player has done for somebody is seen from then on: in his own window, like the words that speak of it. Nothing of it is
/// saved but the quest itself.
/// </summary>
public sealed class AfterQuest : Component
{
    private const double BetweenLooks = 0.5;

    [Authored] private Quest quest = null!;

    /// <summary>What is there afterwards.</summary>
    [Authored] private GameObject[] result = [];

    /// <summary>What is gone by then.</summary>
    [Authored] private GameObject[] need = [];

    private double nextLook;

    protected override void OnFrame()
    {
        if (Time.UnscaledNow < nextLook)
            return;
        nextLook = Time.UnscaledNow + BetweenLooks;
        result.SetActive(quest.IsDoneBy(GameInstance.PlayingCharacter), otherwise: need);
    }
}
