namespace Torvane.MMO;

/// <summary>For listeners that a scene binds to the choice of a server.</summary>
public class MmoNetworkSettingEvent : AuthoredEvent<MmoNetworkSetting>;
