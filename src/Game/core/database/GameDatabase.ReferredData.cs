namespace Torvane;

public partial class GameDatabase
{
    /// <summary>For tools that write databases: the lists also take in what the listed data refers to.</summary>
    public void LoadReferredData()
    {
        GameInstance.ClearData();
        AddListedData();
        GameInstance.PrepareRelatedData();
        damageElements = [.. GameInstance.DamageElements.Values.Order()];
        playerIcons = [.. GameInstance.PlayerIcons.Values.Order()];
        playerFrames = [.. GameInstance.PlayerFrames.Values.Order()];
        playerTitles = [.. GameInstance.PlayerTitles.Values.Order()];
        guildSkills = [.. GameInstance.GuildSkills.Values.Order()];
        guildIcons = [.. GameInstance.GuildIcons.Values.Order()];
        harvestables = [.. GameInstance.Harvestables.Values.Order()];
        factions = [.. GameInstance.Factions.Values];
        gachas = [.. GameInstance.Gachas.Values];
        this.InvokeInstanceDevExtMethods("LoadReferredData");
    }
}
