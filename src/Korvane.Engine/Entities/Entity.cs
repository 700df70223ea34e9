namespace Korvane.Engine.Entities;

/// <summary>
/// A row of component slots. Destroyed entities are used again, so whoever keeps one past the current step either
/// retains it or keeps an id instead.
/// </summary>
public abstract class Entity
{
    private readonly HashSet<object> _owners = new(ReferenceEqualityComparer.Instance);
    private IComponent?[] _slots = [];
    private EntityContext? _context;

    /// <summary>False once the entity has been destroyed.</summary>
    public bool isEnabled { get; private set; }

    public int creationIndex { get; private set; }

    private EntityContext Context => _context ?? throw new EntityException("The entity has no context.", "Use CreateEntity.");

    public bool HasComponent(int index) => _slots[index] is not null;

    public IComponent GetComponent(int index) =>
        _slots[index] ?? throw new EntityException($"{this} has no {NameOf(index)} to read.", "Ask whether it has one first.");

    public void AddComponent(int index, IComponent component)
    {
        if (HasComponent(index))
            throw new EntityException($"{this} already has {NameOf(index)}.", "Replace the component instead.");

        ReplaceComponent(index, component);
    }

    /// <summary>Fills the slot whether or not it is empty. Equal values still count as a change.</summary>
    public void ReplaceComponent(int index, IComponent component)
    {
        ThrowIfDestroyed();
        SetSlot(index, component);
    }

    public void RemoveComponent(int index)
    {
        ThrowIfDestroyed();
        if (!HasComponent(index))
            throw new EntityException($"{this} has no {NameOf(index)} to remove.", "Ask whether it has one first.");

        SetSlot(index, null);
    }

    public void Destroy()
    {
        ThrowIfDestroyed();
        Context.Destroy(this);
    }

    /// <summary>Keeps the entity from being used again after its destruction, until the same owner releases it.</summary>
    public void Retain(object owner)
    {
        if (!_owners.Add(owner))
            throw new EntityException($"{owner} already retains {this}.", "Retain an entity once.");
    }

    public void Release(object owner)
    {
        if (!_owners.Remove(owner))
            throw new EntityException($"{owner} does not retain {this}.", "Release only what was retained.");

        if (_owners.Count == 0)
            Context.Recycle(this);
    }

    public override string ToString()
    {
        var names = Enumerable.Range(0, _slots.Length).Where(HasComponent).Select(NameOf);
        return $"Entity {creationIndex} ({string.Join(", ", names)})";
    }

    /// <summary>An instance that served in this slot before, still holding its old values.</summary>
    protected IComponent? TakeSpare(int index) => Context.TakeSpare(index);

    /// <summary>Writing the value that a flag already has is no change.</summary>
    protected void SetFlag(int index, bool value, IComponent shared)
    {
        if (value == HasComponent(index))
            return;

        if (value)
            AddComponent(index, TakeSpare(index) ?? shared);
        else
            RemoveComponent(index);
    }

    internal void Enable(EntityContext context, int index)
    {
        if (_context is null)
        {
            _context = context;
            _slots = new IComponent?[context.TotalComponents];
        }

        creationIndex = index;
        isEnabled = true;
    }

    internal void Disable()
    {
        isEnabled = false;
        for (var index = 0; index < _slots.Length; index++)
        {
            if (HasComponent(index))
                SetSlot(index, null);
        }
    }

    private void SetSlot(int index, IComponent? component)
    {
        var previous = _slots[index];
        _slots[index] = component;
        Context.OnSlotChanged(this, index, previous, component);

        // Pooled last: the indices have just read the old key from it.
        if (previous is not null && previous != component)
            Context.ReturnSpare(index, previous);
    }

    private void ThrowIfDestroyed()
    {
        if (!isEnabled)
            throw new EntityException($"Entity {creationIndex} has been destroyed.", "Check isEnabled first.");
    }

    private string NameOf(int index) => Context.Info.ComponentNames[index];
}
