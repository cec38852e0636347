namespace Torvane;

/// <summary>Takes whatever lies in the folder of the game's data, listed or not.</summary>
public partial class ResourcesFolderGameDatabase : BaseGameDatabase
{
    private const string Folder = "data";

    protected override async Task LoadDataImplement(GameInstance gameInstance)
    {
        GameInstance.AddAttributes(Assets.LoadAll<Attribute>(Folder));
        GameInstance.AddItems(Assets.LoadAll<BaseItem>(Folder));
        GameInstance.AddItemCraftFormulas(0, Assets.LoadAll<ItemCraftFormula>(Folder));
        GameInstance.AddSkills(Assets.LoadAll<BaseSkill>(Folder));
        GameInstance.AddNpcDialogs(Assets.LoadAll<BaseNpcDialog>(Folder));
        GameInstance.AddQuests(Assets.LoadAll<Quest>(Folder));
        GameInstance.AddPlayerIcons(Assets.LoadAll<PlayerIcon>(Folder));
        GameInstance.AddPlayerFrames(Assets.LoadAll<PlayerFrame>(Folder));
        GameInstance.AddPlayerTitles(Assets.LoadAll<PlayerTitle>(Folder));
        GameInstance.AddGuildSkills(Assets.LoadAll<GuildSkill>(Folder));
        GameInstance.AddGuildIcons(Assets.LoadAll<GuildIcon>(Folder));
        GameInstance.AddStatusEffects(Assets.LoadAll<StatusEffect>(Folder));
        GameInstance.AddCharacters(Assets.LoadAll<PlayerCharacter>(Folder));
        GameInstance.AddCharacters(Assets.LoadAll<MonsterCharacter>(Folder));
        GameInstance.AddMapInfos(Assets.LoadAll<BaseMapInfo>(Folder));
        GameInstance.AddFactions(Assets.LoadAll<Faction>(Folder));
        GameInstance.AddGachas(Assets.LoadAll<Gacha>(Folder));
        GameInstance.AddCharacterEntities(Assets.LoadAll<BaseCharacterEntity>(Folder));
        GameInstance.AddVehicleEntities(Assets.LoadAll<VehicleEntity>(Folder));
        this.InvokeInstanceDevExtMethods("LoadDataImplement", gameInstance);
        await Wait.Frame;
    }
}
