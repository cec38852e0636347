/*
 * Keeps a character's sign in step with the quests of the playing character. Creation subscribes
 * to changes of that character, and each new one brings subscriptions to its recache and quest
 * events. These all end in UpdateStatus, which runs Look and asks npcEntity its quest questions in
 * order of priority. Since those are asynchronous, two flags keep looks from overlapping.
 */
using Engine.Net;

namespace Torvane;

/// <summary>A sign over somebody's head: a quest can be handed in, is under way, or is waiting. At most one shows.</summary>
public partial class NpcQuestIndicator : Component
{
    public GameObject? haveTasksDoneQuestsIndicator;
    public GameObject? haveInProgressQuestsIndicator;
    public GameObject? haveNewQuestsIndicator;

    [RunTime] public NpcEntity? npcEntity;

    /// <summary>What he has for the player, if that is what his sign says.</summary>
    public Quest? Offer { get; private set; }

    /// <summary>
    /// Remembered so that its events can be unsubscribed when another character takes over.
    /// </summary>
    private BasePlayerCharacterEntity? _previousEntity;
    private bool _isUpdating;
    private bool _hasPendingUpdate;

    public static LiveList<NpcQuestIndicator> All { get; } = [];

    /// <summary>Something new or done, not only under way.</summary>
    public bool IsForPlayer => haveTasksDoneQuestsIndicator is { ActiveSelf: true } || haveNewQuestsIndicator is { ActiveSelf: true };

    /// <summary>
    /// Returns before the look is done, so the signs and Offer may change later.
    /// </summary>
    public void UpdateStatus() => Update().Forget();

    protected override void OnCreated()
    {
        if (!npcEntity.Exists())
            npcEntity = GetInParent<NpcEntity>();
        GameInstance.onSetPlayingCharacter += GameInstance_onSetPlayingCharacter;
        // The character may have been set before this sign existed, in which case the event
        // wouldn't come.
        GameInstance_onSetPlayingCharacter(GameInstance.PlayingCharacterEntity);
    }

    protected override void OnDestroyed()
    {
        GameInstance.onSetPlayingCharacter -= GameInstance_onSetPlayingCharacter;
        // Null detaches the handlers from the last character without attaching new ones, so it
        // doesn't keep this component alive.
        GameInstance_onSetPlayingCharacter(null);
    }

    protected override void OnEnabled() => All.Add(this);

    protected override void OnDisabled() => All.Remove(this);

    private void GameInstance_onSetPlayingCharacter(IPlayerCharacterData? playingCharacterData)
    {
        if (_previousEntity is not null)
        {
            _previousEntity.onRecached -= UpdateStatus;
            _previousEntity.onQuestsOperation -= PlayingCharacterEntity_onQuestsOperation;
        }
        _previousEntity = playingCharacterData as BasePlayerCharacterEntity;
        if (_previousEntity is null)
            return;
        _previousEntity.onRecached += UpdateStatus;
        _previousEntity.onQuestsOperation += PlayingCharacterEntity_onQuestsOperation;
        UpdateStatus();
    }

    private void PlayingCharacterEntity_onQuestsOperation(SyncListOperation operation, int index) => UpdateStatus();

    // However much changes during one look, one more is enough.
    private async Task Update()
    {
        // Three changes during one look set the same flag and cause one further look, not three.
        if (_isUpdating)
        {
            _hasPendingUpdate = true;
            return;
        }
        _isUpdating = true;
        try
        {
            await Look();
        }
        finally
        {
            // Reset even when the look throws, or all later updates would only mark themselves
            // pending.
            _isUpdating = false;
        }
        // The component may have been destroyed while the look was awaited.
        if (!_hasPendingUpdate || !this.Exists())
            return;
        _hasPendingUpdate = false;
        UpdateStatus();
    }

    private async Task Look()
    {
        if (!npcEntity.Exists())
            return;
        var isShown = Show(haveTasksDoneQuestsIndicator, await npcEntity.HaveTasksDoneQuests(GameInstance.PlayingCharacterEntity));
        // Once a done quest shows, the second question is skipped, but Show still runs with false
        // to put out a sign left from before.
        isShown |= Show(haveInProgressQuestsIndicator, !isShown && await npcEntity.HaveInProgressQuests(GameInstance.PlayingCharacterEntity));
        // Stays null while a sign of higher priority applies, even if there is a new quest.
        Offer = isShown ? null : await npcEntity.FindNewQuest(GameInstance.PlayingCharacterEntity);
        Show(haveNewQuestsIndicator, Offer is not null);
    }

    /// <summary>
    /// Returns the wanted state even if the object is missing, so a sign nobody assigned still
    /// holds back those of lower priority.
    /// </summary>
    private static bool Show(GameObject? indicator, bool isShown)
    {
        if (indicator.Exists() && indicator.ActiveSelf != isShown)
            indicator.SetActive(isShown);
        return isShown;
    }
}
