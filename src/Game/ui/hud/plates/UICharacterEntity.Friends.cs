/*
 * Colours a plate's HP bar by friendship and keeps its title in step with the player's level and a
 * monster's summoner. AddEvents starts WaitUntilReady, which stores the entity in known and calls
 * ShowFriendship; after that UpdateUI repeats the call, for players only. The colour that the bar
 * goes back to is hpGageDefaultColor, which ResetHpColour takes from the image.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

// Who this is to the player.
public partial class UICharacterEntity
{
    /// <summary>Whether somebody is a friend is known only when all that belongs to him has arrived.</summary>
    private const int FramesUntilReady = 10;

    private static readonly Colour goodBehindNumbers = Colour.FromBytes(52, 118, 40);

    public Image? uiNameFrameImage;
    public Sprite[] nameFrameSprites = [];

    private Colour? hpGageDefaultColor;
    private BasePlayerCharacterEntity? _previousPlayingCharacterEntity;
    private (string Summoner, string Title) shownTitle;
    private BaseCharacterEntity? known;

    private Colour FriendColour => uiGageHp.textValue is null ? Theme.Good : goodBehindNumbers;

    protected override void UpdateTitle()
    {
        base.UpdateTitle();
        // The base has just written the plain title, so ShowSummoner must not believe its own text
        // is still there; default makes it write again on the next frame.
        shownTitle = default;
    }

    private async Task WaitUntilReady(BaseCharacterEntity entity)
    {
        await Wait.Frames(FramesUntilReady);
        // During the wait the plate may have gone or moved on to another entity, whose colour this
        // late call must not touch.
        if (!this.Exists() || !entity.Exists() || entity != Data)
            return;
        known = entity;
        ShowFriendship(entity);
    }

    private void ShowFriendship(BaseCharacterEntity entity)
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists() || player == entity || uiGageHp.imageGage is not { } image)
            return;
        // The first branch that fits decides. A stranger's summoned monster keeps the colour it
        // has, while a player who is no longer an ally gets the default back.
        if (player.IsAlly(entity.GetInfo()))
            image.Colour = FriendColour;
        else if (entity is BaseMonsterCharacterEntity { IsSummonedAndSummonerExisted: true, Summoner: { } summoner })
            image.Colour = summoner == player || player.IsAlly(summoner.GetInfo()) ? FriendColour : image.Colour;
        else if (entity is BasePlayerCharacterEntity or BaseMonsterCharacterEntity { IsSummoned: false })
            image.Colour = hpGageDefaultColor ?? image.Colour;
    }

    // What a monster's name is coloured in depends on the player's level.
    private void GameInstance_onSetPlayingCharacter(IPlayerCharacterData? data)
    {
        // Lets go of the former character before taking the next, so no more than one carries the
        // handler; null, as RemoveEvents passes it, only detaches.
        _previousPlayingCharacterEntity?.onLevelChange -= PlayingCharacterEntity_onLevelChange;
        _previousPlayingCharacterEntity = data as BasePlayerCharacterEntity;
        if (_previousPlayingCharacterEntity is null)
            return;
        _previousPlayingCharacterEntity.onLevelChange += PlayingCharacterEntity_onLevelChange;
        UpdateTitle();
    }

    private void PlayingCharacterEntity_onLevelChange(int level) => UpdateTitle();

    private void ShowSummoner()
    {
        if (Data is not MonsterCharacterEntity { IsSummonedAndSummonerExisted: true, Summoner: { } summoner } || uiTextTitle is null)
            return;
        var title = (summoner.CharacterName, Data.Title);
        // Runs every frame, so the text is rebuilt only when the summoner's name or the title has
        // changed.
        if (title == shownTitle)
            return;
        shownTitle = title;
        uiTextTitle.text = $"[{Markup.Neutralize(title.CharacterName)}] {title.Title}";
    }
}
