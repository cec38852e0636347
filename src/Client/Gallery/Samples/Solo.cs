using Engine;
using Engine.Storage;
using Torvane;

namespace Client;

/// <summary>Enters the world at once with a new character, for whoever wants to try how something plays.</summary>
internal sealed class Solo : Component
{
    /// <summary>One of its own comes with the map where it starts and what it wears.</summary>
    [Authored] private PlayerCharacter? playerClass;

    [Authored] private BasePlayerCharacterEntity? playerEntity;

    /// <summary>What the first keys take in hand.</summary>
    [Authored] private BaseItem[] hotkeys = [];

    /// <summary>As a new player gets them.</summary>
    [Authored] private bool hasLessons;

    /// <summary>Where it starts, in place of where its class does.</summary>
    [Authored] private BaseMapInfo? map;

    /// <summary>The name of one that it leads.</summary>
    [Authored] private string guild = "";

    [Authored] private int level = 1;
    [Authored] private int cash;
    [Authored] private int gold = 25;
    [Authored] private ItemAmount[] items = [];
    [Authored] private CurrencyAmount[] currencies = [];
    [Authored] private SkillLevel[] skills = [];

    protected override void OnStarted()
    {
        AppFolders.Data = Directory.CreateTempSubdirectory("brevant-solo").FullName; // the real saves are none of its business
        Enter().Forget();
    }

    private async Task Enter()
    {
        await Wait.Until(() => GameInstance.CurrentState == AppState.Home);
        var chosen = playerClass ?? GameInstance.PlayerCharacters.Values.First(player => player.Id == "Guardian");
        GameInstance.AddCharacters([chosen]);
        GameInstance.AddItems(items);
        GameInstance.AddCharacterEntities([playerEntity]);
        GameInstance.PrepareRelatedData();
        var entity = playerEntity?.EntityId ?? GameInstance.PlayerCharacterEntities.Keys.First();
        new GameObject("Main").Add<MainController>();
        var manager = new GameObject("Network").Add<LanRpgNetworkManager>();
        var character = new PlayerCharacterData { Id = "solo" }.SetNewPlayerCharacterData("Ada", chosen.DataId, entity, 0);
        if (map is not null)
            (character.CurrentMapName, character.CurrentPosition, character.CurrentRotation) = (map.Id, map.StartPosition, map.StartRotation);
        foreach (var item in hotkeys)
            character.Hotkeys.Add(new() { hotkeyId = $"{character.Hotkeys.Count + 1}", type = HotkeyType.Item, relateId = item.Id });
        manager.selectedCharacter = character.SetFirstHotkeys();
        Equip(character);
        manager.startType = GameStartType.SinglePlayer;
        if (!hasLessons)
            TutorialManager.SkipFor("Ada");
        manager.StartGame();
        if (guild != "")
            GameInstance.ServerGuildHandlers!.SetGuild(
                1, new(1, guild, SocialCharacterData.Create(character), GameInstance.Singleton.SocialSystemSetting.GuildMemberRoles));
    }

    private void Equip(PlayerCharacterData character)
    {
        (character.Level, character.UserCash, character.Gold) = (level, cash, gold);
        foreach (var entry in items)
            character.IncreaseItems(CharacterItem.Create(entry.item!, 1, entry.amount));
        foreach (var entry in currencies)
            character.IncreaseCurrency(entry.currency!, entry.amount);
        foreach (var entry in skills)
            character.Skills[character.IndexOfSkill(entry.skill!.DataId)].level = entry.level;
    }
}
