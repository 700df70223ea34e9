/*
 * Declares a service that adds nothing to what the generic Service base provides.
 */
namespace Korvane.Services.UserData;

public sealed class UserCollectableRewardsService : Service<UserCollectableRewardsService>;
