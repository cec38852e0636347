namespace Torvane;

public partial class MobileInputArea : Component, IMobileInputArea;
