/*
 * Keeps three registers of pets in the scene, for pens, companions and wild ones, each with a list
 * per species in order of registration. Add and Remove serve all three and raise Changed when a
 * list really changes. Lookups also throw out entries that no longer qualify, but without raising
 * Changed, so a listener can't rely on the event to learn that a pet has vanished.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.World;

/// Knows where the pets are in the scene, by species. The code that shows a pet registers it.
public interface IPetPositionProviderStorage
{
    /// <summary>
    /// Silent when an entry is registered twice or when an unknown one is removed.
    /// </summary>
    event Action<PetId>? Changed;
    void RegisterPenPet(PetId petId, Transform transform);
    void UnregisterPenPet(PetId petId, Transform transform);

    /// The pet of this species that was registered last.
    bool TryGetPenPet(PetId petId, [NotNullWhen(true)] out Transform? transform);
    void RegisterCompanionPet(PetId petId, Transform transform);
    void UnregisterCompanionPet(PetId petId, Transform transform);
    bool TryGetCompanionPet(PetId petId, [NotNullWhen(true)] out Transform? transform);
    void RegisterWildPet(PetId petId, PetWildSpawnPoint spawnPoint);
    void UnregisterWildPet(PetId petId, PetWildSpawnPoint spawnPoint);
    bool TryGetClosestWildPet(PetId petId, Vector3 origin, [NotNullWhen(true)] out PetWildSpawnPoint? spawnPoint);
}

public sealed class PetPositionProviderStorage : IPetPositionProviderStorage
{
    private readonly Dictionary<string, List<Transform>> _penPets = [];
    private readonly Dictionary<string, List<Transform>> _companionPets = [];
    private readonly Dictionary<string, List<PetWildSpawnPoint>> _wildPets = [];

    public event Action<PetId>? Changed;

    public void RegisterPenPet(PetId petId, Transform transform) => Add(_penPets, petId, transform, nameof(transform));

    public void UnregisterPenPet(PetId petId, Transform transform) => Remove(_penPets, petId, transform);

    public bool TryGetPenPet(PetId petId, [NotNullWhen(true)] out Transform? transform) =>
        TryGetLast(_penPets, petId, pet => pet.IsAlive, out transform);

    public void RegisterCompanionPet(PetId petId, Transform transform) => Add(_companionPets, petId, transform, nameof(transform));

    public void UnregisterCompanionPet(PetId petId, Transform transform) => Remove(_companionPets, petId, transform);

    /// <summary>
    /// A companion must also be active in the scene. One that is switched off can be dropped by
    /// this lookup and is then found again only after a new registration.
    /// </summary>
    public bool TryGetCompanionPet(PetId petId, [NotNullWhen(true)] out Transform? transform) =>
        TryGetLast(_companionPets, petId, pet => pet.IsAlive && pet.SceneObject.IsActiveInScene, out transform);

    public void RegisterWildPet(PetId petId, PetWildSpawnPoint spawnPoint) => Add(_wildPets, petId, spawnPoint, nameof(spawnPoint));

    public void UnregisterWildPet(PetId petId, PetWildSpawnPoint spawnPoint) => Remove(_wildPets, petId, spawnPoint);

    /// The nearest wild pet of the species; if two are equally near, the later one.
    public bool TryGetClosestWildPet(PetId petId, Vector3 origin, [NotNullWhen(true)] out PetWildSpawnPoint? spawnPoint)
    {
        spawnPoint = null;
        // A Dictionary throws on a null key, so a missing id is replaced before the lookup.
        if (!_wildPets.TryGetValue((string?)petId ?? "", out var points))
            return false;
        // Unlike TryGetLast this clears the whole list, since the nearest point may be anywhere in
        // it.
        points.RemoveAll(static point => !point.IsAlive || !point.SceneObject.IsActiveInScene);
        var nearest = float.PositiveInfinity;
        foreach (var point in points)
        {
            // Squared distances have the same order as the distances themselves and need no square
            // root.
            var distance = Vector3.DistanceSquared(origin, point.PullTarget.Position);
            if (distance <= nearest)
            {
                nearest = distance;
                spawnPoint = point;
            }
        }
        return spawnPoint is not null;
    }

    private void Add<T>(Dictionary<string, List<T>> each, PetId petId, T item, string name)
        where T : ScenePart
    {
        AssertUtils.NotNull(petId, nameof(petId));
        AssertUtils.NotNull(item, name);
        if (!each.TryGetValue(petId!, out var items))
            each[petId!] = items = [];
        // A repeated registration keeps its old place: after A, B and A again, B still counts as
        // the last.
        if (items.Contains(item))
            return;
        items.Add(item);
        Changed?.Invoke(petId);
    }

    private void Remove<T>(Dictionary<string, List<T>> each, PetId petId, T item)
    {
        // Remove tells whether the item was there, so Changed is raised only for a real removal.
        if (each.TryGetValue((string?)petId ?? "", out var items) && items.Remove(item))
            Changed?.Invoke(petId!);
    }

    private static bool TryGetLast(
        Dictionary<string, List<Transform>> each,
        PetId petId,
        Predicate<Transform> isThere,
        [NotNullWhen(true)] out Transform? found
    )
    {
        found = null;
        if (!each.TryGetValue((string?)petId ?? "", out var items))
            return false;
        // Only the end of the list is cleared. With A alive and B and C gone, C and B are dropped
        // and A is found; a dead entry before a living one stays until it becomes the last.
        while (items.Count > 0 && !isThere(items[^1]))
            items.RemoveAt(items.Count - 1);
        return (found = items.LastOrDefault()) is not null;
    }
}
