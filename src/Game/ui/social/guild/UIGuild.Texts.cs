using Engine.Widgets;

namespace Torvane;

// What stands above the lists.
public partial class UIGuild
{
    public override void UpdateUIs()
    {
        var guild = Guild;
        uiGuildIcon?.Show(guild?.id ?? 0, GuildOptions.Read(guild?.options).iconDataId);
        textGuildName?.Write(formatKeyGuildName, guild is null ? LanguageManager.GetUnknowTitle() : Markup.Neutralize(guild.guildName));
        textLeaderName?.Write(formatKeyLeaderName, guild is null ? LanguageManager.GetUnknowTitle() : Markup.Neutralize(guild.GetLeader().characterName ?? ""));
        textLevel?.Write(formatKeyLevel, TextFormat.Number(guild?.level ?? 0, "N0"));
        textSkillPoint?.Write(formatKeySkillPoint, TextFormat.Number(guild?.skillPoint ?? 0, "N0"));
        textScore?.Write(formatKeyScore, TextFormat.Number(guild?.score ?? 0, "N0"));
        textRank?.Write(formatKeyRank, guild is { rank: not 0 } ? TextFormat.Number(guild.rank, "N0") : "N/A");
        ShowExp(guild);
        ShowMessage(guild?.guildMessage, guild is null, ref _guildMessage, textMessage, formatKeyMessage, inputFieldMessage);
        ShowMessage(guild?.guildMessage2, guild is null, ref _guildMessage2, textMessage2, formatKeyMessage2, inputFieldMessage2);
        var acceptsAll = guild is { autoAcceptRequests: true };
        toggleAutoAcceptRequests?.SetSilently(acceptsAll);
        toggleNotAutoAcceptRequests?.SetSilently(!acceptsAll);
        autoAcceptRequestsObjects.SetActive(acceptsAll, otherwise: notAutoAcceptRequestsObjects);
        // He may have joined one while he was choosing a name.
        if (currentSocialId > 0)
            uiGuildCreate?.Hide();
        base.UpdateUIs();
    }

    // After the last level the gauge stays full.
    private void ShowExp(GuildData? guild)
    {
        var tree = GameInstance.Singleton.SocialSystemSetting.GuildExpTree;
        var last = (guild?.level ?? 0) - 2;
        if (guild?.GetNextLevelExp() is > 0 and var next)
            uiGageExp?.Update(guild.exp, next);
        else if (last >= 1 && last < tree.Length)
            uiGageExp?.Update(tree[last], tree[last]);
        else
            uiGageExp?.Update(0, 0);
    }

    // While the message stays the same, whatever is being typed stays, too.
    private static void ShowMessage(
        string? message, bool isWithoutGuild, ref string? shown, TextWrapper? text, in UILocaleKeySetting format, InputFieldWrapper? input)
    {
        if (isWithoutGuild)
            message = "";
        else if (message is null || message == shown)
            return;
        shown = isWithoutGuild ? null : message;
        text?.Write(format, Markup.Neutralize(message));
        input?.text = message;
    }
}
