Console.WriteLine("Showroom");
