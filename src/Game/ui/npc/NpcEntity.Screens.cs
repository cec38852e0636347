/*
 * Builds what surrounds an NPC on a client: objects at the entity and on the minimap, a panel and
 * a quest indicator. OnSetup makes them from the templates of the current game instance. The panel
 * and the indicator are remembered and replaced when made again, and HasWork and HasThanks read
 * their answers from the indicator, so both are false while there is none.
 */
namespace Torvane;

// What players see of somebody besides himself.
public partial class NpcEntity
{
    private UINpcEntity? _uiNpcEntity;
    private NpcQuestIndicator? _questIndicator;

    /// <summary>Whether he has a quest for this player, or thanks.</summary>
    public bool HasWork => _questIndicator.Exists() && _questIndicator.IsForPlayer;

    /// <summary>Whether the player has done what he was asked for here.</summary>
    public bool HasThanks => _questIndicator.Exists() && _questIndicator.haveTasksDoneQuestsIndicator is { ActiveSelf: true };

    public void InstantiateUI(UINpcEntity? template)
    {
        if (!template.Exists())
            return;
        // Reached only with a template that exists, so a missing one leaves the earlier panel in
        // place.
        if (_uiNpcEntity.Exists())
            _uiNpcEntity.GameObject.Destroy();
        _uiNpcEntity = template.Copy(CharacterUiTransform.GameObject);
        _uiNpcEntity.Transform.LocalPosition = Vector3.Zero;
        _uiNpcEntity.Data = this;
    }

    public void InstantiateQuestIndicator(NpcQuestIndicator? template)
    {
        if (!template.Exists())
            return;
        if (_questIndicator.Exists())
            _questIndicator.GameObject.Destroy();
        _questIndicator = template.Copy(QuestIndicatorContainer.GameObject);
        _questIndicator.npcEntity = this;
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        if (!IsClient)
            return;
        Surround(CurrentGameInstance.npcObjects, EntityTransform);
        Surround(CurrentGameInstance.npcMiniMapObjects, MiniMapUiTransform);
        InstantiateUI(CurrentGameInstance.npcUI);
        InstantiateQuestIndicator(CurrentGameInstance.npcQuestIndicator);
    }

    /// <summary>
    /// Skips empty places among the templates. The copies are not remembered, so a second call
    /// would add another set beside the first.
    /// </summary>
    private static void Surround(GameObject[] templates, Transform place)
    {
        foreach (var template in templates)
        {
            if (template.Exists())
                template.Copy(place.GameObject, place.Position, place.Rotation);
        }
    }
}
