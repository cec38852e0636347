namespace Torvane;

public partial class MobileSwipeAndPinchArea : Component, IMobileInputArea;
