namespace Brevant;

/// <summary>Things to tap until they give in.</summary>
public partial class TapGame : BaseMiniGame;
