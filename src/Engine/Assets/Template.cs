namespace Engine;

/// <summary>An object tree as it was authored, ready to be made any number of times.</summary>
public sealed class Template : EngineObject
{
    /// <summary>The first component of that class as authored, to read settings without making the object.</summary>
    public T? Get<T>() where T : Component => default /*shape*/;
}

/// <summary>The classes that templates, screens and trees name.</summary>
public static class Types
{
    /// <summary>Registers every component, machine action, tree task and settings class of an assembly by simple name. A doubled name is refused.</summary>
    public static void Register(System.Reflection.Assembly assembly) { /*shape*/ }

    public static Type? FindComponent(string name) => default /*shape*/;
    public static Type? FindAction(string name) => default /*shape*/;
    public static Type? FindTask(string name) => default /*shape*/;
}

/// <summary>Copies object trees: authored fields deep, references inside the tree to the copy, delegates not at all.</summary>
internal static class Cloner
{
    public static SceneObject Clone(SceneObject original, SceneObject? parent, bool keepWorld) => new() /*shape*/;
}
