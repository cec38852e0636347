/// <summary>Carries the element that raised it.</summary>
public class UIBaseEvent : AuthoredEvent<UIBase>;
