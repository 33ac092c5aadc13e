namespace ZyQ;

/// <summary>Listens for the battle event that the screen names.</summary>
public class ListenGameEvent : ListenGameEventBase;
