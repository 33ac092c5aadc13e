namespace ZyQ;

/// <summary>Marks a page that leaves the one before in sight.</summary>
public class Box : Component;
