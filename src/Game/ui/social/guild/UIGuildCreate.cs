using Engine.Net;

namespace Torvane;

/// <summary>Founds a guild: its name, and what that costs.</summary>
public partial class UIGuildCreate : UIBase
{
    public UILocaleKeySetting formatKeyRequireGold = new(UIFormatKeys.UI_FORMAT_REQUIRE_GOLD);
    public UILocaleKeySetting formatKeyRequireGoldNotEnough = new(UIFormatKeys.UI_FORMAT_REQUIRE_GOLD_NOT_ENOUGH);
    public UILocaleKeySetting formatKeySimpleRequireGold = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public InputFieldWrapper inputFieldGuildName = null!;
    public UIItemAmounts? uiRequireItemAmounts;
    public UICurrencyAmounts? uiRequireCurrencyAmounts;
    public TextWrapper? uiTextRequireGold;
    public TextWrapper? uiTextSimpleRequireGold;
    public AuthoredEvent onGuildCreate = new();

    public void OnClickCreate()
    {
        inputFieldGuildName.interactable = false;
        GameInstance.ClientGuildHandlers?.RequestCreateGuild(new() { guildName = inputFieldGuildName.text }, CreateGuildCallback);
    }

    public void CreateGuildCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseCreateGuildMessage response)
    {
        ClientGuildActions.ResponseCreateGuild(requestHandler, responseCode, response);
        if (!this.Exists())
            return;
        inputFieldGuildName.interactable = true;
        if (responseCode != ResponseCode.Success)
            return;
        inputFieldGuildName.text = "";
        onGuildCreate.Invoke();
        Hide();
    }

    protected override void OnEnabled()
    {
        var setting = GameInstance.Singleton.SocialSystemSetting;
        var gold = GameInstance.PlayingCharacter?.Gold ?? 0;
        var format = gold >= setting.CreateGuildRequiredGold ? formatKeyRequireGold : formatKeyRequireGoldNotEnough;
        uiTextRequireGold?.Write(format, TextFormat.Number(gold, "N0"), TextFormat.Number(setting.CreateGuildRequiredGold, "N0"));
        uiTextSimpleRequireGold?.Write(formatKeySimpleRequireGold, TextFormat.Number(setting.CreateGuildRequiredGold, "N0"));
        if (uiRequireItemAmounts.Exists())
        {
            uiRequireItemAmounts.displayType = UIItemAmounts.DisplayType.Requirement;
            uiRequireItemAmounts.Show();
            uiRequireItemAmounts.Data = setting.CreateGuildRequireItems;
        }
        if (uiRequireCurrencyAmounts.Exists())
        {
            uiRequireCurrencyAmounts.displayType = UICurrencyAmounts.DisplayType.Requirement;
            uiRequireCurrencyAmounts.Show();
            uiRequireCurrencyAmounts.Data = setting.CreateGuildRequireCurrencies;
        }
    }
}
